using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Triggers errors, to test how the client handles them, and sends back test numbers. Also hurts a hero, completes or resets tasks, and
// forgets the used promo codes.
public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        // The duration of a call that causes a timeout in the client, which waits 9 seconds. It must not be much longer, because the
        // session cannot save the player while the call is running.
        private static readonly TimeSpan LongerThanClientTimeout = TimeSpan.FromSeconds(11);

        [RemotingMethod(nameof(Calls.HurtHero))]
        public void HurtHero()
        {
            if (modelPlayer.Heroes.FirstOrDefault() is { } hero) hero.Health = Math.Max(1, hero.Health / 2);
        }

        [RemotingMethod(nameof(Calls.FillDailies))]
        public void FillDailies()
        {
            DailyQuestsModel dailies = modelPlayer.DailyQuests;
            foreach (Model.Dailys.QuestInfo task in new[] { dailies.Day, dailies.Week }.SelectMany(group => group?.Quests ?? []))
            {
                int missing = task.Task.Tiers[^1].Difficulty - task.Progress;
                if (missing > 0) dailies.RegisterEvent(task.Task.Type, missing, task.Meta);
            }
        }

        [RemotingMethod(nameof(Calls.ResetDailies))]
        public void ResetDailies() => modelPlayer.DailyQuests.DebugResetAll();

        [RemotingMethod(nameof(Calls.ResetPromocodes))]
        public void ResetPromocodes() => modelPlayer.ApplyedPromocodes.Clear();

        [RemotingMethod(nameof(Calls.ThrowServerException))]
        public void ThrowServerException() => throw new InvalidOperationException("Server exception was thrown");

        [RemotingMethod(nameof(Calls.ThrowClientException))]
        public void ThrowClientException() => Send(Pushes.ThrowClientException.Name);

        [RemotingMethod(nameof(Calls.ThrowTimeout))]
        public Task ThrowTimeout() => Task.Delay(LongerThanClientTimeout);

        [RemotingMethod(nameof(Calls.ExecuteWithResult))]
        public int ExecuteWithResult() => 31;

        [RemotingMethod(nameof(Calls.ReceiveDoubleSendDecimal))]
        public void ReceiveDoubleSendDecimal(Msg.DoubleRequest request) =>
            Send(Pushes.ReceiveDecimal, new Msg.DecimalResponse((decimal)request.Value));

        [RemotingMethod(nameof(Calls.ReceiveDecimalSendDouble))]
        public void ReceiveDecimalSendDouble(Msg.DecimalRequest request) =>
            Send(Pushes.ReceiveDouble, new Msg.DoubleResponse((double)(decimal)request.Value));

        [RemotingMethod(nameof(Calls.ReceiveDoubleSendDouble))]
        public void ReceiveDoubleSendDouble(Msg.DoubleRequest request) => Send(Pushes.ReceiveDouble, new Msg.DoubleResponse(request.Value));
    }
}
