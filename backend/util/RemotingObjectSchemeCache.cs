using System.Collections.Concurrent;
using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Util;

/// <summary>Creates the table of a class's remote methods once and shares it among all objects of the class.</summary>
public class RemotingObjectSchemeCache
{
    private readonly ConcurrentDictionary<Type, RemotingObjectScheme> schemes = new();

    /// <summary>
    /// Returns the table of a type's remote methods. The <paramref name="configuration"/> is used only when the table is created, and
    /// ignored by later calls.
    /// </summary>
    public RemotingObjectScheme GetSchemeOrCreate(Type type, RemotingInvocationRules configuration) =>
        schemes.GetOrAdd(type, static (type, rules) => new RemotingObjectScheme(rules, type), configuration);

    public void Clear() => schemes.Clear();
}
