/*
 * Reads the methods marked with RemotingMethodAttribute from the server and client assemblies by
 * reflection and compares them with the fields of Calls and Pushes. Both sides pass through
 * Describe, so a difference in name, argument type or result type leaves a line of text without a
 * partner. No host or client is started.
 */
using System.Reflection;
using Brassfold.Cinderlot.Lib;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Compares the lists of calls and pushes with the methods that receive them on the server and the client.</summary>
public class CallListTests
{
    [Fact]
    public void Every_call_is_listed_with_the_types_of_the_method_that_receives_it() =>
        AssertSame(RemoteMethodsIn(typeof(ServerSession).Assembly), Listed(typeof(Calls)));

    [Fact]
    public void Every_push_is_listed_with_the_type_of_the_method_that_receives_it() =>
        AssertSame(RemoteMethodsIn(typeof(Model.Client.ClientSession).Assembly), Listed(typeof(Pushes)));

    private static void AssertSame(IEnumerable<string> methods, IEnumerable<string> list)
    {
        List<string> unmatched = [.. list];
        // The first spread removes entries from unmatched as it runs and the second reports what
        // remains, so their order matters. Remove takes out one entry at a time, so two methods
        // with the same description need two entries.
        string[] differences =
        [
            .. methods.Where(method => !unmatched.Remove(method)).Select(method => $"not listed: {method}"),
            .. unmatched.Select(line => $"no such method: {line}"),
        ];

        // Prints all differences, because many of them begin with the same text and Assert.Empty would shorten them.
        Assert.True(differences is [], string.Join('\n', differences));
    }

    /// <summary>
    /// GetValue(null) works only for static fields. A field type with a single generic argument has
    /// no result type, which is described as "nothing".
    /// </summary>
    private static IEnumerable<string> Listed(Type list) =>
        from field in list.GetFields()
        let types = field.FieldType.GenericTypeArguments
        select Describe($"{field.GetValue(null)}", types[0], types.ElementAtOrDefault(1));

    /// <summary>
    /// DeclaredOnly keeps an inherited method from appearing again under a derived type. A method
    /// whose attribute carries another name gets a longer text that matches no entry, and one with
    /// two parameters makes SingleOrDefault throw.
    /// </summary>
    private static IEnumerable<string> RemoteMethodsIn(Assembly side) =>
        from type in side.GetTypes()
        from method in type.GetMethods(
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let attribute = method.GetCustomAttribute<RemotingMethodAttribute>()
        where attribute is not null
        let name = attribute.Name == method.Name ? method.Name : $"{method.Name}, marked with {attribute.Name ?? "no name from the list"}"
        select Describe(name, method.GetParameters().SingleOrDefault()?.ParameterType, Awaited(method.ReturnType));

    /// <summary>
    /// Task&lt;int&gt; becomes int, while void and Task become null.
    /// </summary>
    private static Type? Awaited(Type result) =>
        result == typeof(void) || result == typeof(Task) ? null
        : result.IsGenericType && result.GetGenericTypeDefinition() == typeof(Task<>) ? result.GenericTypeArguments[0]
        : result;

    private static string Describe(string name, Type? argument, Type? result) => $"{name}({NameOf(argument)}): {NameOf(result)}";

    private static string NameOf(Type? type) => type is null || type == typeof(Nothing) ? "nothing" : $"{type}";
}
