using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The window in which the player crafts equipment. It shows the rarity, the mods and the resulting ranges of the stats.</summary>
public sealed class EquipmentCraftWindowView : DefaultAnimatedView
{
    private readonly List<EquipmentCraftWindowModSlotView> modSlots = [];

    private TextLabel windowTitleText = null!;
    private AdvancedButton closeButton = null!;
    private Image productIcon = null!;
    private Image[] rarityLights = [];
    private Image[] rarityFrames = [];
    private TextLabel nameText = null!;
    private TextLabel gradeText = null!;
    private TextLabel rarityText = null!;
    private ButtonInfo selectRarityButtonInfo = null!;
    private FingerNewNotificationView newQuestNotification = null!;
    private StatsView statsView = null!;
    private TextLabel bonusesText = null!;
    private EquipmentCraftWindowModSlotView modSlotTemplate = null!;
    private TextLabel resourcesRequiredText = null!;
    private MultipleItemsPriceBlockView priceView = null!;
    private Image tipPlate = null!;
    private Image tipIcon = null!;
    private TextLabel tipText = null!;
    private ButtonInfo craftButtonInfo = null!;
    private IEquipmentCraftWindowViewModel viewModel = null!;

    /// <summary>The first slot for a mod, or null if the item has none.</summary>
    public EquipmentCraftWindowModSlotView? FirstSlot => modSlots.FirstOrDefault();

    [Inject]
    public void Initialize(IEquipmentCraftWindowViewModel viewModel, IRaritySelectWindowViewModel rarities)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(windowTitleText, "equipcraft_label");
        BindText(bonusesText, "bonus_from_mods");
        BindText(resourcesRequiredText, "workshop_itemcraft_label_resources");
        closeButton.Setup(viewModel.Close, SoundManager);
        BindButton(selectRarityButtonInfo, "craft_equip_rarity_choose_button", viewModel.SelectRarity);

        // Also handle clicks on the disabled button, so that a message can show the reason.
        BindButton(craftButtonInfo, "general_craft", viewModel.Craft, viewModel.Craft);
        BindWithoutArgument(viewModel.IsCraftButtonInteractive, UnlockCraft);
        BindWithoutArgument(viewModel.Tip, UnlockCraft);
        newQuestNotification.Initialize(rarities.RarityNewNotification);
        priceView.Initialize(viewModel.Price);

        BindLocalized(ShowProduct, viewModel.Product);
        BindLocalized(ShowRarity, viewModel.Rarity);
        BindLocalized(ShowTip, viewModel.Tip, viewModel.Price.LacksMaterials, viewModel.Price.LacksScrap);
        Bind(viewModel.Stats, stats => statsView.BindStatIntevals(stats ?? []));
        BindToChangeCollection(viewModel.Mods, ShowSlots);
    }

    private void UnlockCraft() => craftButtonInfo.SetInteractable(
        viewModel.IsCraftButtonInteractive.Value && viewModel.Tip.Value.Value != EquipmentCraftWindowTipType.Error);

    private void ShowProduct()
    {
        if (viewModel.Product.Value is not { } product) return;

        productIcon.Sprite = Helper.GetSprite(product.IconSpritePath);
        nameText.Text = Localization.GetText(product.NameKey);
    }

    private void ShowRarity()
    {
        RarityEnum rarity = viewModel.Rarity.Value;
        foreach (Image light in rarityLights) light.Sprite = Helper.GetRarityGlowSprite(rarity);
        foreach (Image frame in rarityFrames) frame.Sprite = Helper.GetRarityFrameSprite(rarity);
        rarityText.Text = Helper.GetBigLetterOfRarity(rarity);
        gradeText.Text = $"{Localization.GetText("equipcraft_grade")}: {Helper.GetRarityNameColored(rarity, Localization)}";
    }

    private void ShowSlots(IReadOnlyList<IReadOnlyModelItem<IModItemViewModel?>> mods)
    {
        modSlots.DestroyAll();
        modSlots.AddRange(mods.Select((mod, index) =>
            modSlotTemplate.Clone(slot => slot.Initialize(mod, viewModel.CanSelectMod, () => viewModel.SelectMod(index)))));
    }

    private void ShowTip()
    {
        (EquipmentCraftWindowTipMessage message, EquipmentCraftWindowTipType type) = viewModel.Tip.Value;
        tipText.Text = Localization.GetText(message switch
        {
            EquipmentCraftWindowTipMessage.Ok => "equipcraft_conditionsmet",
            EquipmentCraftWindowTipMessage.EmptyModSlots => "equipcraft_conditionmods",
            EquipmentCraftWindowTipMessage.RaritiesDoesNotMatch => "equipcraft_conditionrarity",
            EquipmentCraftWindowTipMessage.NotEnoughResources =>
                viewModel.Price.LacksMaterials.Value ? "equipcraft_conditionmaterials"
                : viewModel.Price.LacksScrap.Value ? "equipcraft_conditionscrap" : "not_enough_resources",
        });
        string kind = type switch
        {
            EquipmentCraftWindowTipType.Info => "good",
            EquipmentCraftWindowTipType.Warning => "warn",
            EquipmentCraftWindowTipType.Error => "bad",
        };
        tipPlate.Sprite = Helper.GetSprite($"kit/note_{kind}");
        tipIcon.Owner.SetActive(kind != "good");
        tipText.Color = tipIcon.Color = Stage.Resources.Content.Styles.Color($"{kind}Text");
    }
}
