using System.Diagnostics;
using Tarnel.Logging;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The base class for both sides of a realtime room. It has an id and methods that the other side can call.</summary>
public abstract class BaseGameRoom
{
    private readonly RemotingObjectScheme remotingObjectScheme;

    protected BaseGameRoom(RealtimeConfiguration configuration, Guid guid)
    {
        // Remote methods must be synchronous and return nothing, because their caller does not wait for a result.
        var rules = new RemotingInvocationRules(
            AllowAsync: false, AllowNonVoid: false, AllowLambdaExpressions: !configuration.AheadOfTimeMode, AllowNonPublicMethods: true);
        Type type = GetType();
        remotingObjectScheme = configuration.RemotingObjectSchemeCache.GetSchemeOrCreate(type, rules);
        if (remotingObjectScheme.Methods.ContainsKey(Constants.BackendMethodKey))
        {
            throw new InvalidOperationException(
                $"Invalid remoting method in {type.Name}. {Constants.BackendMethodKey} reserved for internal use only");
        }

        Guid = guid;
        InternalLogger = configuration.LogManager.GetLogger(type.Name);
        ILogger userLogger = configuration.LogManagerUser.GetLogger(type.Name);
        InternalLogger.Meta["room_guid"] = userLogger.Meta["room_guid"] = guid.ToString();
        Logger = new UserLogger(userLogger);
    }

    public Guid Guid { get; }

    /// <summary>The log for the game's own messages.</summary>
    protected IUserLogger Logger { get; }

    private protected ILogger InternalLogger { get; }

    /// <summary>Calls a remote method of this room and logs its duration.</summary>
    /// <param name="call">Describes the call in the log.</param>
    private protected void Execute(string call, object methodKey, params object?[] arguments)
    {
        InternalLogger.Trace($"Executing {call}");
        long started = Stopwatch.GetTimestamp();
        remotingObjectScheme.GetInvocationContainer(methodKey).Invoke(this, arguments);
        InternalLogger.Debug($"Executed {call} (took {Stopwatch.GetElapsedTime(started).TotalMilliseconds:0.00} ms)");
    }
}
