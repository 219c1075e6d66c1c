using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// What a tester provokes to see how the client bears it, and what he would otherwise have to wait or play for.
public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        // A client waits ten seconds. A call that never ended would cost the player all that is not saved yet.
        private static readonly TimeSpan LongerThanClientsWait = TimeSpan.FromSeconds(11);

        /// <summary>Halves the health of the first hero at home. The client sees it after the next login.</summary>
        [RemotingMethod]
        public void HurtHero()
        {
            if (modelPlayer.Heroes.FirstOrDefault() is { } hero) hero.Health = Math.Max(1, hero.Health / 2);
        }

        [RemotingMethod]
        public void FillDailies()
        {
            DailyQuestsModel dailies = modelPlayer.DailyQuests;
            foreach (Model.Dailys.QuestInfo task in new[] { dailies.Day, dailies.Week }.SelectMany(group => group?.Quests ?? []))
            {
                int missing = task.Task.Tiers[^1].Difficulty - task.Progress;
                if (missing > 0) dailies.RegisterEvent(task.Task.Type, missing, task.Meta);
            }
        }

        /// <summary>The client asks for new tasks at once.</summary>
        [RemotingMethod]
        public void ResetDailies() => modelPlayer.DailyQuests.DebugResetAll();

        [RemotingMethod]
        public void ResetPromocodes() => modelPlayer.ApplyedPromocodes.Clear();

        [RemotingMethod]
        public void ThrowServerException() => throw new InvalidOperationException("Server exception was thrown");

        [RemotingMethod]
        public void ThrowClientException() => Send("ThrowClientException");

        [RemotingMethod]
        public Task ThrowTimeout() => Task.Delay(LongerThanClientsWait);

        [RemotingMethod]
        public int ExecuteWithResult() => 31;

        [RemotingMethod]
        public void ReceiveDoubleSendDecimal(Msg.DoubleRequest request) =>
            Send("ReceiveDecimal", new Msg.DecimalResponse((decimal)request.Value));

        [RemotingMethod]
        public void ReceiveDecimalSendDouble(Msg.DecimalRequest request) =>
            Send("ReceiveDouble", new Msg.DoubleResponse((double)(decimal)request.Value));

        [RemotingMethod]
        public void ReceiveDoubleSendDouble(Msg.DoubleRequest request) => Send("ReceiveDouble", new Msg.DoubleResponse(request.Value));
    }
}
