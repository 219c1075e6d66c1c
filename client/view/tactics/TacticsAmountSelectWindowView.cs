using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The window in which the player selects how many targets a rule requires.</summary>
public sealed class TacticsAmountSelectWindowView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private ButtonInfo[] amountButtons = [];

    [Inject]
    public void Initialize(ITacticsWindowAmountSelectViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "bar_charinfo_tactics_targetset_label_main");
        foreach ((int amount, ButtonInfo button) in amountButtons.Index())
        {
            button.SetText($"> {amount}");
            button.Setup(
                () =>
                {
                    viewModel.SelectAmount(amount);
                    viewModel.Close();
                },
                SoundManager);
        }
    }
}
