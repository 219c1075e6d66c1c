using Brassfold.Cinderlot.ViewModel.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Shows how a piece is made, and then what it has become. Until it stands still, that can only be hurried.</summary>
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
    private IEquipmentCraftWindowViewModel bench = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ICraftResultWindowViewModel viewModel, IEquipmentCraftWindowViewModel bench)
    {
        this.viewModel = viewModel;
        this.bench = bench;
        base.Initialize(viewModel);
        BindButton(skipButton, "general_skip", itemCraftAnimationView.ForceAnimation);
        BindButton(closeButtonInfo, "back", viewModel.Close);
        BindButton(goTavernButtonInfo, "equipcraft_to_tavern", viewModel.GoTavern);

        // Locked, it says what is missing.
        BindButton(repeatButtonInfo, "equipcraft_repeat", viewModel.Repeat, viewModel.Repeat);
        Bind(viewModel.IsRepeatButtonInteractive, repeatButtonInfo.SetInteractable);
        Bind(viewModel.Item, ShowStats);
        BindLocalized(
            () => nameText.Text = viewModel.Item.Value is { } item ? Localization.GetText(item.NameKey) : "", viewModel.Item);

        viewModel.OnCrafting += Reveal;
        viewModel.OnCraftFinished += Finish;
        itemCraftAnimationView.OnCool += () => skipButton.ObjectActive(false);
        itemCraftAnimationView.OnRest += Rest;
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
        itemCraftAnimationView.ShowAnimation(bench.Product.Value!.IconSpritePath, bench.Rarity.Value);
    }

    /// <summary>Without a piece there is nothing to celebrate.</summary>
    private void Finish()
    {
        if (viewModel.Item.Value is not null)
        {
            itemCraftAnimationView.Approve();
            return;
        }

        itemCraftAnimationView.HideAnimation();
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
        footer.Alpha = 0;
        if (!value) Path = new ContinuesPath().Add(FadeTime, share => footer.Alpha = share);
    }

    private void ShowStats(IEquipmentItemViewModel? item)
    {
        statViews.DestroyAll();
        if (item is null) return;

        statViews.AddRange(item.StatContainerViewModel.Stats.OrderByDescending(stat => stat.Value.Value)
            .Select(stat => statViewTemplate.Clone(row => row.Initialize(stat))));
    }
}
