using Brassfold.Cinderlot.ViewModel.Reward;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>The animation of a subscription's daily reward. The parcel opens when the player clicks.</summary>
public sealed class SubscriptionRewardAnimationView : RewardAnimationView<ISubscriptionAnimationViewModel>
{
    private const float Opening = 1.2f;

    private TextLabel textDays = null!;
    private TextLabel textPress = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        BindText(textPress, "subscription_reward_press");
    }

    protected override void Prepare() => textDays.Text = Localization.GetText("subscription_reward_days", ViewModel.DaysLeft);

    protected override ContinuesPath AddSteps(ContinuesPath path) =>
        path.Add(() => IsPressed && ViewModel.IsReady ? Statuses.Next : Statuses.Wait).Add(() => Scene.Play("show_2")).Wait(Opening);
}
