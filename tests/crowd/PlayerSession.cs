/*
 * Turns the server's callbacks and the answer to a call into one ordered list of messages. The
 * remoting methods put each incoming push into a shared queue, while CallAsync sends a call, waits
 * for its answer to be handled, then empties the queue and appends the answer. PlayerConnection
 * obtains the session from its HostClient and passes the lists on to Player, which applies them to
 * PlayerState one by one. Calls must follow one another, because each one takes everything that is
 * queued.
 */
using System.Collections.Concurrent;
using Tarnel.Rpc;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Factories;

[assembly: ResolveMessagesFromAssemblies(typeof(Brassfold.Cinderlot.Lib.AssemblyProvider))]

namespace Cinderlot.Crowd;

/// <summary>The client side of a simulated player's session. It keeps pushes and responses in the order in which they were sent.</summary>
internal sealed class PlayerSession(SessionCreationContext context) : BackendSessionClient(context)
{
    /// <summary>
    /// Pushes can arrive while a caller is still waiting, so the queue must be thread-safe. It also
    /// holds pushes that came after the previous call until the next one collects them.
    /// </summary>
    private readonly ConcurrentQueue<object?> pushes = new();

    /// <summary>The underlying connection, to send data that a normal session would not send.</summary>
    public RpcTcpConnection Connection { get; } = (RpcTcpConnection)context.RpcSession.Connection;

    public async Task<List<object?>> CallAsync(Call call)
    {
        // Completes when the client handles the response, after all earlier pushes. The task of the call itself can complete before the
        // client has handled these pushes.
        var inTurn = new TaskCompletionSource<object?>(TaskCreationOptions.RunContinuationsAsynchronously);
        ExecutionOptions options = ExecutionOptions.Default with { OnAnswer = answer => inTurn.SetResult(answer.Result) };
        // If this throws, the exception reaches the caller before the wait below begins, and
        // pushes already queued remain for the next call.
        await (call.Argument is null ? ExecuteAsync(call.Method, options) : ExecuteAsync(call.Method, call.Argument, options));
        // The minute starts only when the call's own task has completed. After it, WaitAsync
        // throws a TimeoutException instead of letting the player hang.
        object? result = await inTurn.Task.WaitAsync(TimeSpan.FromMinutes(1));

        List<object?> messages = [];
        while (pushes.TryDequeue(out object? push)) messages.Add(push);
        // The response comes last, even if it is null. With two pushes queued, the list has three
        // entries: older push, newer push, response.
        return [.. messages, result];
    }

    /// <summary>
    /// The remoting library finds these handlers by name, so a name must match the method that the
    /// server calls. The parameter is a plain object because PlayerState.Apply later chooses the
    /// action by the runtime type of the message, not by the handler that received it.
    /// </summary>
    [RemotingMethod] private void AcceptMissionResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void AddSpecialOffer(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void ArenaBattleEndResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void BattleEndResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void BlacksmithExpChangedEvent(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void BlacksmithUpgradedEvent(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void BlueprintsUnlocked(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void CarReturned(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void CheckForLootResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void DailyQuestsChanges(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void DismissHeroResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void DistillFuelToCompleteResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void DrawingsUnlocked(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void GoOnMapResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void LevelUpHeroResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void LootSyncResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void ManorTick(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void PromoteHeroResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void PumpingManorResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void RecreateResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void ReserveArenaShopOfferResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void ReserveOfferResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void StartCarPushing(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UnloadCarResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpdateDrawingChestContent(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpdateHospital(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpdatePvPEnergyResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpdateQuests(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpdateSeasonResponse(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpgradeTavernLevelResult(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpgradeTalismanResponse(object push) => pushes.Enqueue(push);
    [RemotingMethod] private void UpgradeWorkshopResponse(object push) => pushes.Enqueue(push);

    public sealed class Factory : IClientSessionFactory
    {
        /// <summary>
        /// Each connection gets its own session and thus an empty queue, so pushes from a former
        /// login cannot mix with new ones.
        /// </summary>
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
            Task.FromResult<BackendSessionClient>(new PlayerSession(context));
    }
}
