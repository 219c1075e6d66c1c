using System.Globalization;
using System.Linq.Expressions;
using System.Reflection;

namespace Zelkor.ZelkorLib.Util.ReflectionHelpers.Activators;

/// <summary>Creates an object with the given constructor arguments.</summary>
public delegate object DObjectActivator(params object?[] args);

/// <summary>Compiles a constructor call into a delegate.</summary>
public static class LambdaActivator
{
    public static DObjectActivator GetActivator(ConstructorInfo constructorInfo)
    {
        ParameterExpression args = Expression.Parameter(typeof(object[]), "args");
        var arguments = constructorInfo.GetParameters().Select(parameter =>
            Expression.Convert(Expression.ArrayIndex(args, Expression.Constant(parameter.Position)), parameter.ParameterType));
        Expression created = Expression.Convert(Expression.New(constructorInfo, arguments), typeof(object));
        return Expression.Lambda<DObjectActivator>(created, args).Compile();
    }
}

/// <summary>Creates a delegate that calls a constructor. It also works on platforms that cannot compile code at run time.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public static class UniversalActivator
{
    private const BindingFlags AnyConstructor = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static DObjectActivator GetActivator(ConstructorInfo constructorInfo, bool canUseLambda) => canUseLambda
        ? LambdaActivator.GetActivator(constructorInfo)
        : args => Activator.CreateInstance(constructorInfo.DeclaringType!, AnyConstructor, null, args, CultureInfo.InvariantCulture)!;
}
