using System.Linq.Expressions;
using System.Reflection;
using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc;

/// <summary>A remote method and the delegate that calls it, which is created with the first call.</summary>
public sealed class MethodContainer
{
    private Func<object, object?[], object?>? invoker;
    private Func<Task, object?>? resultReader;

    public MethodContainer(MethodInfo methodInfo, bool canUseLambda)
    {
        MethodInfo = methodInfo ?? throw new ArgumentNullException(nameof(methodInfo));
        CanUseLambda = canUseLambda;
        Parameters = methodInfo.GetParameters();
        IsAsyncMethod = ReturnType.IsAssignableTo(typeof(Task));
        IsVoidMethod = ReturnType == typeof(void);
        DoesReturnValue = !IsVoidMethod && ReturnType != typeof(Task);
    }

    public MethodInfo MethodInfo { get; }
    public IReadOnlyList<ParameterInfo> Parameters { get; }
    public Type ReturnType => MethodInfo.ReturnType;
    public bool CanUseLambda { get; }
    public bool IsAsyncMethod { get; }
    public bool IsVoidMethod { get; }
    public bool DoesReturnValue { get; }

    public object? Invoke(object target, params object?[] arguments) => IsAsyncMethod
        ? throw new InvalidOperationException("Async methods can be executed only by InvokeAsync method")
        : InvokeInternal(target, arguments);

    public async Task<object?> InvokeAsync(object target, params object?[] arguments)
    {
        object? returned = InvokeInternal(target, arguments);
        if (!IsAsyncMethod) return returned;

        var task = (Task)returned!;
        await task.ConfigureAwait(false);
        return DoesReturnValue ? (resultReader ??= PrepareResultReader())(task) : null;
    }

    private object? InvokeInternal(object target, object?[] arguments)
    {
        if (arguments.Length != Parameters.Count)
        {
            throw new RemotingException($"Invalid method {MethodInfo.DeclaringType?.Name}.{MethodInfo.Name} parameters count",
                StatusCodeEnum.MethodSignatureMismatch);
        }

        invoker ??= CanUseLambda ? CompileInvoker() : InvokeLateBound;
        return invoker(target, arguments);
    }

    private object? InvokeLateBound(object target, object?[] arguments) =>
        MethodInfo.Invoke(target, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null);

    // Compiles the expression (target, arguments) => (object)((TClass)target).Method((T0)arguments[0], ...)
    private Func<object, object?[], object?> CompileInvoker()
    {
        ParameterExpression target = Expression.Parameter(typeof(object));
        ParameterExpression arguments = Expression.Parameter(typeof(object[]));
        IEnumerable<Expression> typedArguments = Parameters.Select(parameter =>
            Expression.Convert(Expression.ArrayIndex(arguments, Expression.Constant(parameter.Position)), parameter.ParameterType));

        Expression call = Expression.Call(Expression.Convert(target, MethodInfo.DeclaringType!), MethodInfo, typedArguments);
        Expression body = IsVoidMethod ? Expression.Block(call, Expression.Constant(null)) : Expression.Convert(call, typeof(object));
        return Expression.Lambda<Func<object, object?[], object?>>(body, target, arguments).Compile();
    }

    private Func<Task, object?> PrepareResultReader()
    {
        PropertyInfo result = ReturnType.GetProperty(nameof(Task<>.Result))!;
        if (!CanUseLambda) return result.GetValue;

        ParameterExpression task = Expression.Parameter(typeof(Task));
        Expression body = Expression.Convert(Expression.Property(Expression.Convert(task, ReturnType), result), typeof(object));
        return Expression.Lambda<Func<Task, object?>>(body, task).Compile();
    }
}
