using System.Collections.Concurrent;
using Tarnel.Rpc;

namespace Zelkor.ZelkorLib.Util;

/// <summary>Builds the table of a class's remote methods once, for all of its objects.</summary>
public class RemotingObjectSchemeCache
{
    private readonly ConcurrentDictionary<Type, RemotingObjectScheme> schemes = new();

    /// <summary>The rules count only the first time that a type is asked for.</summary>
    public RemotingObjectScheme GetSchemeOrCreate(Type type, RemotingInvocationRules configuration) =>
        schemes.GetOrAdd(type, static (type, rules) => new RemotingObjectScheme(rules, type), configuration);

    public void Clear() => schemes.Clear();
}
