using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The window in which the player crafts an upgrade for all cars.</summary>
public sealed class CarUpgradeCraftWindowView : CraftWindowView
{
    private Image carStatIcon = null!;
    private TextLabel addableAmount = null!;
    private ButtonInfo craftManyButtonInfo = null!;

    [Inject]
    public void Initialize(ICarUpgradeCraftWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(craftManyButtonInfo.Label, "workshop_itemcraft_craft_xx");

        // An upgrade can be crafted only once, so this button is disabled, and a click on it explains why.
        craftManyButtonInfo.Setup(null, viewModel.OnCraftManyPressed, SoundManager);
        craftManyButtonInfo.Interactable = false;
        Bind(viewModel.UpgradeType, stat => carStatIcon.Sprite = Helper.GetSprite($"Textures/Expedition/{stat.LowerName()}"));
        BindLocalized(
            () => addableAmount.Text = $"+{viewModel.UpgradeAmount.Value}" + UnitOf(viewModel.UpgradeType.Value),
            viewModel.UpgradeType, viewModel.UpgradeAmount);
    }

    private string UnitOf(CarStatsEnum stat) => stat == CarStatsEnum.Engine ? $" {Localization.GetText("general_lvl")}" : "";
}
