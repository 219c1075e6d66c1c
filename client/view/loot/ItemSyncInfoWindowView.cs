using Brassfold.Cinderlot.View.ItemInfo;
using Brassfold.Cinderlot.ViewModel.LootSync;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>The window about an item in the loot or in the trunk, with a button that moves the item to the other list.</summary>
public sealed class ItemSyncInfoWindowView : BaseItemInfoView
{
    private ButtonInfo rightButton = null!;
    private ButtonColor rightButtonColor = null!;
    private TextLabel weightText = null!;

    [Inject]
    public void Initialize(IItemSyncInfoWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        rightButton.Setup(viewModel.RightButtonClick, SoundManager);
        BindLocalized(() => Show(viewModel.ButtonMode.Value), viewModel.ButtonMode);
        Bind(viewModel.Item, item =>
        {
            if (item is not null) weightText.Text = $"{item.Weight} {Helper.GetTextSprite("trunk_kettlebell")}";
        });
    }

    private void Show(ButtonModeEnum mode)
    {
        bool takes = mode == ButtonModeEnum.Take;
        rightButton.SetText(Localization.GetText(takes ? "combat_loot_collect_button" : "expedition_trunk_info_button_throw"));
        rightButtonColor.ChangeButtonSprites(ButtonColorAsset.Of(takes ? "good" : "danger"));
    }
}
