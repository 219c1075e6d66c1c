/*
 * Connects a simulated player to the backend and turns its traffic into two streams: answers,
 * which CallAsync returns to its caller, and pushes, which the handlers put into a shared queue.
 * The factory creates one client for each session context, so sessions share no queue. A caller
 * that awaits CallAsync and then drains the queue finds the pushes that were handled before the
 * answer.
 */
using System.Collections.Concurrent;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Factories;

[assembly: ResolveMessagesFromAssemblies(typeof(Brassfold.Cinderlot.Lib.AssemblyProvider))]

namespace Cinderlot.Crowd;

/// <summary>A remote method with its argument.</summary>
internal sealed record Call(string Method, object? Argument = null);

/// <summary>A small player's end of a session. It keeps pushes and answers in the order in which they were sent.</summary>
internal sealed class Line(SessionCreationContext context) : BackendSessionClient(context)
{
    /// <summary>
    /// The handlers only add to this queue, and nothing in this class empties it, so the reader
    /// must dequeue. It is concurrent because pushes can arrive while the reader is taking others
    /// out.
    /// </summary>
    public ConcurrentQueue<object?> Heard { get; } = new();

    public async Task<object?> CallAsync(Call call)
    {
        // The call's own task can overtake the pushes that were sent before the answer.
        var inTurn = new TaskCompletionSource<object?>(TaskCreationOptions.RunContinuationsAsynchronously);
        // The copy made by "with" leaves the shared default options unchanged and ties the
        // callback to this call's own completion source, so simultaneous calls cannot receive each
        // other's answers.
        ExecutionOptions options = ExecutionOptions.Default with { OnAnswer = answer => inTurn.SetResult(answer.Result) };
        // A null argument selects the overload without an argument, so a call cannot pass an
        // explicit null. Awaiting this task first lets its exception reach the caller at once, not
        // as a timeout a minute later.
        await (call.Argument is null ? ExecuteAsync(call.Method, options) : ExecuteAsync(call.Method, call.Argument, options));
        // The minute starts only when the call's own task has finished. If the callback has not
        // run by then, this throws a TimeoutException.
        return await inTurn.Task.WaitAsync(TimeSpan.FromMinutes(1));
    }

    /// <summary>
    /// The handlers store only the payload, not the method name, so a reader can tell pushes apart
    /// only by their runtime type.
    /// </summary>
    [RemotingMethod] private void AcceptMissionResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void AddSpecialOffer(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void ArenaBattleEndResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void BattleEndResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void BlacksmithExpChangedEvent(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void BlacksmithUpgradedEvent(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void BlueprintsUnlocked(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void CarReturned(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void CheckForLootResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void DailyQuestsChanges(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void DistillFuelToCompleteResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void DrawingsUnlocked(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void GoOnMapResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void LevelUpHeroResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void LootSyncResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void ManorTick(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void PromoteHeroResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void PumpingManorResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void RecreateResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void ReserveOfferResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void StartCarPushing(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UnloadCarResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpdateDrawingChestContent(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpdateHospital(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpdatePvPEnergyResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpdateQuests(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpdateSeasonResponse(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpgradeTavernLevelResult(object push) => Heard.Enqueue(push);
    [RemotingMethod] private void UpgradeWorkshopResponse(object push) => Heard.Enqueue(push);

    public sealed class Factory : IClientSessionFactory
    {
        /// <summary>
        /// The explicit type argument is necessary because a Task&lt;Line&gt; does not convert to a
        /// Task&lt;BackendSessionClient&gt;.
        /// </summary>
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
            Task.FromResult<BackendSessionClient>(new Line(context));
    }
}
