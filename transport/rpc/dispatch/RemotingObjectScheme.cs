using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tarnel.Rpc;

/// <summary>The remote methods of a class by key, which is a name or a number.</summary>
public sealed class RemotingObjectScheme(RemotingInvocationRules rules, Type entityType)
{
    // Reflection and compiled delegates are shared, because each login needs the methods of the same class.
    private static readonly ConcurrentDictionary<(RemotingInvocationRules, Type), Table> Tables = new();

    private readonly Table table = Tables.GetOrAdd((rules, entityType), BuildTable);

    public Type EntityType => entityType;
    public IReadOnlyDictionary<object, MethodContainer> Methods => table.Methods;

    /// <summary>Whether any of the methods has a parameter that accepts an object of this class.</summary>
    public bool Takes(Type argument) => Array.Exists(table.Parameters, argument.IsAssignableTo);

    public MethodContainer GetInvocationContainer(object key) =>
        Methods.GetValueOrDefault(key) ?? throw new ArgumentException($"Method key `{key}` not found in type {entityType.Name}");

    /// <summary>Calls the requested method of <paramref name="target"/>.</summary>
    public async Task<ExecutionResponse> ExecuteAsync(object target, ExecutionRequest request)
    {
        MethodContainer method = GetInvocationContainer(request.MethodKey);
        object? result = await method.InvokeAsync(target, request.HasArgument ? [request.Argument] : []).ConfigureAwait(false);
        return new ExecutionResponse(method.DoesReturnValue, result);
    }

    private static Table BuildTable((RemotingInvocationRules Rules, Type Type) variant)
    {
        BindingFlags visible = BindingFlags.Instance | BindingFlags.Public;
        if (variant.Rules.AllowNonPublicMethods) visible |= BindingFlags.NonPublic;

        Dictionary<object, MethodContainer> table = [];
        foreach (MethodInfo method in variant.Type.GetMethods(visible))
        {
            if (method.GetCustomAttribute<RemotingMethodAttribute>() is not { } mark) continue;

            var container = new MethodContainer(method, variant.Rules.AllowLambdaExpressions);
            Check(container, variant.Rules, variant.Type);
            table.Add(KeyOf(method, mark), container);
        }
        var parameters = table.Values.SelectMany(method => method.Parameters).Select(parameter => parameter.ParameterType).Distinct();
        return new Table(table.ToFrozenDictionary(), [.. parameters]);
    }

    private static void Check(MethodContainer method, RemotingInvocationRules rules, Type type)
    {
        string name = method.MethodInfo.Name;
        bool isDeclaredAsync = method.MethodInfo.IsDefined(typeof(AsyncStateMachineAttribute), inherit: false);

        if (!rules.AllowAsync && (isDeclaredAsync || method.IsAsyncMethod))
            throw new TypeLoadException($"Async method {name} not allowed in {type.FullName}");
        if (!rules.AllowNonVoid && !method.IsVoidMethod)
            throw new TypeLoadException($"Non void method {name} not allowed in {type.FullName}");
        if (isDeclaredAsync && method.IsVoidMethod)
            throw new TypeLoadException($"Async void methods not allowed: {type.FullName}, {name}. Please change it to async Task.");
    }

    private static object KeyOf(MethodInfo method, RemotingMethodAttribute mark) => mark switch
    {
        { MethodIdentityType: MethodIdentityTypeEnum.ByName, Name: { } name } => name,
        { MethodIdentityType: MethodIdentityTypeEnum.ByIndex } => mark.Index,
        { MethodIdentityType: MethodIdentityTypeEnum.Default } => method.Name,
        _ => throw new ArgumentException($"Could not get method identification for {method.Name}"),
    };

    private sealed record Table(FrozenDictionary<object, MethodContainer> Methods, Type[] Parameters);
}
