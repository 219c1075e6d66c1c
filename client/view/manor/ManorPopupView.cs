using Brassfold.Cinderlot.ViewModel.Manor;

namespace Brassfold.Cinderlot.View.Manor;

/// <summary>The base class of the windows in which the player buys an upgrade for the manor.</summary>
public class ManorPopupView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel levelLabel = null!;
    private TextLabel specificValueLabel = null!;
    private ButtonInfo actionButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    protected void Initialize(IBaseManorPopupInterface viewModel, string titleKey, string valueKey, string actionKey)
    {
        base.Initialize(viewModel);
        BindText(titleText, titleKey);
        BindLocalized(
            () => levelLabel.Text = Helper.GetChangeText(
                Localization.GetText("level"), viewModel.CurrentLevel.Value, viewModel.CurrentLevel.Value + 1),
            viewModel.CurrentLevel);
        BindLocalized(
            () => specificValueLabel.Text = Helper.GetChangeText(
                Localization.GetText(valueKey), viewModel.CurrentLevelSpecificValue.Value, viewModel.NextLevelSpecificValue.Value),
            viewModel.CurrentLevelSpecificValue, viewModel.NextLevelSpecificValue);

        BindButton(backButtonInfo, "close", viewModel.Leave);
        BindButton(actionButtonInfo, actionKey, viewModel.DoActionSuccess, viewModel.DoActionUnsuccess);
        Bind(viewModel.ActionButtonViewModel.IsInteractive, actionButtonInfo.SetInteractable);
    }
}

/// <summary>The window in which the player buys the next level of the manor, which has more workers.</summary>
public sealed class ManorUpgradePopupView : ManorPopupView
{
    private MultipleItemsPriceBlockView priceItemView = null!;

    [Inject]
    public void Initialize(IManorUpgradePopupViewModel viewModel)
    {
        Initialize(viewModel, "message_upgrade_barracks", "manor_upgrade_max_workers_count", "manor_button_hireworkers");
        priceItemView.Initialize(viewModel.UpgradeCost);
    }
}

/// <summary>The window in which the player buys a higher storage capacity for one resource of the manor.</summary>
public sealed class ManorStorageUpgradePopupView : ManorPopupView
{
    private PriceItemView priceItemView = null!;

    [Inject]
    public void Initialize(IManorStorageUpgradePopupViewModel viewModel)
    {
        Initialize(viewModel, "message_upgrade_storage", "capacity", "manor_storage_upgrade");
        priceItemView.Initialize(viewModel.UpgradeCost);
    }
}
