using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>Asks how many targets a rule waits for.</summary>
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
