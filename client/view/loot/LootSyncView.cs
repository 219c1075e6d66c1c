using Brassfold.Cinderlot.ViewModel.LootSync;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>Shows the loot of a battle beside the trunk of the car.</summary>
public sealed class LootSyncView : ItemSyncBaseView
{
    private static readonly ButtonStateSounds Gathering =
        new(AllSounds.Play.Downtown.ExpeditionGatherloot, ButtonStateSounds.Default.OnError);

    /// <summary>
    /// How many seconds the window remains open after the player has taken everything with one click, so that the filled trunk is visible.
    /// </summary>
    private const float Afterglow = 0.4f;

    private ButtonInfo collectAllButtonInfo = null!;
    private ILootSyncViewModel viewModel = null!;
    private ContinuesPath? farewell;
    private bool isGathering;

    protected override string LootCaption => Localization.GetText("combat_loot_reward");

    [Inject]
    public void Initialize(ILootSyncViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel, "combat_loot_label_main", "combat_loot_leave_button");
        collectAllButtonInfo.Setup(CollectAll, SoundManager, Gathering);
        BindText(collectAllButtonInfo.Label, "combat_loot_collect_all_button");
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        farewell?.Update();
    }

    /// <summary>
    /// Shows or hides the window. If the player has just taken everything with one click, the window closes only after a short delay, which
    /// another click ends early.
    /// </summary>
    protected override void SetActive(bool value)
    {
        farewell = null;
        if (value || !isGathering)
        {
            base.SetActive(value);
            return;
        }

        CanvasGroup group = Get<CanvasGroup>()!;
        group.Interactable = false;
        group.BlocksHits = false; // let clicks reach the objects behind the window while it closes
        farewell = new ContinuesPath()
            .Add(path => path.DeltaF < Afterglow && !Stage.Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)
                ? Statuses.Wait
                : Statuses.NextImmediately)
            .Add(() => base.SetActive(false));
    }

    private void CollectAll()
    {
        isGathering = viewModel.LootItemsContainer.Any();
        try
        {
            viewModel.CollectAllButtonPressed();
        }
        finally
        {
            isGathering = false;
        }
    }
}
