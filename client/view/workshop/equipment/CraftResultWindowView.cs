/*
 * Plays the crafting animation and then reveals the footer with the buttons for what to do next.
 * The view model's OnCrafting event starts Reveal, and OnCraftFinished calls Finish, which either
 * approves the animation or, without an item, hides it. After an approved animation, its OnRest
 * event calls Rest, which brings back the footer and tells the view model that processing has
 * finished. SetRevealing switches between the skip button and the footer.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Shows the crafting of an item, and then the result. During the animation, its only button skips the animation.</summary>
public sealed class CraftResultWindowView : DefaultAnimatedView
{
    private const float FadeTime = 0.3f;

    private readonly List<StatView> statViews = [];

    private ItemCraftAnimationView itemCraftAnimationView = null!;
    private TextLabel nameText = null!;
    private StatView statViewTemplate = null!;
    private ButtonInfo skipButton = null!;
    private CanvasGroup footer = null!;
    private ButtonInfo closeButtonInfo = null!;
    private ButtonInfo repeatButtonInfo = null!;
    private ButtonInfo goTavernButtonInfo = null!;
    private ICraftResultWindowViewModel viewModel = null!;
    private IEquipmentCraftWindowViewModel craftWindow = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ICraftResultWindowViewModel viewModel, IEquipmentCraftWindowViewModel craftWindow)
    {
        this.viewModel = viewModel;
        this.craftWindow = craftWindow;
        base.Initialize(viewModel);
        // Skipping only forces the animation on; it does not touch the view model or the crafting
        // itself.
        BindButton(skipButton, "general_skip", itemCraftAnimationView.ForceAnimation);
        BindButton(closeButtonInfo, "back", viewModel.Close);
        BindButton(goTavernButtonInfo, "equipcraft_to_tavern", viewModel.GoTavern);

        // Also handle clicks on the disabled button, so that a message shows what the player lacks.
        BindButton(repeatButtonInfo, "equipcraft_repeat", viewModel.Repeat, viewModel.Repeat);
        Bind(viewModel.IsRepeatButtonInteractive, repeatButtonInfo.SetInteractable);
        Bind(viewModel.Item, ShowStats);
        BindLocalized(
            () => nameText.Text = viewModel.Item.Value is { } item ? Localization.GetText(item.NameKey) : "", viewModel.Item);

        viewModel.OnCrafting += Reveal;
        viewModel.OnCraftFinished += Finish;
        // The skip button disappears at this point already, while the footer waits for OnRest.
        itemCraftAnimationView.OnCool += () => skipButton.ObjectActive(false);
        itemCraftAnimationView.OnRest += Rest;
        // Without this, the view model would keep a reference to the window and call its handlers
        // after unbinding.
        OnUnbind(() =>
        {
            viewModel.OnCrafting -= Reveal;
            viewModel.OnCraftFinished -= Finish;
        });
    }

    protected override void OnWindowCloseComplete()
    {
        base.OnWindowCloseComplete();
        itemCraftAnimationView.HideAnimation();
    }

    private void Reveal()
    {
        SetRevealing(true);
        // A product must be selected in the craft window at this point, because its icon is read
        // without a null check.
        itemCraftAnimationView.ShowAnimation(craftWindow.Product.Value!.IconSpritePath, craftWindow.Rarity.Value);
    }

    /// <summary>Lets the animation continue with the crafted item. If crafting has failed, hides the animation.</summary>
    private void Finish()
    {
        // Item is the only sign of success. The footer stays hidden on this path until Rest runs.
        if (viewModel.Item.Value is not null)
        {
            itemCraftAnimationView.Approve();
            return;
        }

        itemCraftAnimationView.HideAnimation();
        // Restores the footer directly, without the call to ProcessingFinished that Rest makes.
        SetRevealing(false);
    }

    private void Rest()
    {
        SetRevealing(false);
        viewModel.ProcessingFinished();
    }

    private void SetRevealing(bool value)
    {
        skipButton.ObjectActive(value);
        footer.Owner.SetActive(!value);
        // Reset in both cases, so that the footer starts transparent and does not flash before it
        // fades in.
        footer.Alpha = 0;
        // The fade runs only when the footer returns, and takes 0.3 seconds.
        if (!value) Path = new ContinuesPath().Add(FadeTime, share => footer.Alpha = share);
    }

    private void ShowStats(IEquipmentItemViewModel? item)
    {
        statViews.DestroyAll();
        // With no item, the old rows are still removed, so the stats of an earlier item do not
        // remain.
        if (item is null) return;

        // The highest value comes first: stats of 3, 12 and 7 appear as 12, 7, 3.
        statViews.AddRange(item.StatContainerViewModel.Stats.OrderByDescending(stat => stat.Value.Value)
            .Select(stat => statViewTemplate.Clone(row => row.Initialize(stat))));
    }
}
