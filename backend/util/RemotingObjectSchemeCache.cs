using System.Collections.Concurrent;
using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Util;

/// <summary>Creates the table of a class's remote methods once and shares it among all objects of the class.</summary>
public class RemotingObjectSchemeCache
{
    private readonly ConcurrentDictionary<Type, RemotingObjectScheme> schemes = new();

    /// <summary>The rules apply only when the table of a type is created.</summary>
    public RemotingObjectScheme GetSchemeOrCreate(Type type, RemotingInvocationRules configuration) =>
        schemes.GetOrAdd(type, static (type, rules) => new RemotingObjectScheme(rules, type), configuration);

    public void Clear() => schemes.Clear();
}
