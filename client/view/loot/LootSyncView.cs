using Brassfold.Cinderlot.ViewModel.LootSync;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>What a fight has left behind, beside the trunk.</summary>
public sealed class LootSyncView : ItemSyncBaseView
{
    private static readonly ButtonStateSounds Gathering =
        new(AllSounds.Play.Downtown.ExpeditionGatherloot, ButtonStateSounds.Default.OnError);

    private AmountView exp = null!;
    private AmountView soft = null!;
    private ButtonInfo collectAllButtonInfo = null!;

    protected override string LootCaption => Localization.GetText("combat_loot_reward");

    [Inject]
    public void Initialize(ILootSyncViewModel viewModel)
    {
        base.Initialize(viewModel, "combat_loot_label_main", "combat_loot_leave_button");
        collectAllButtonInfo.Setup(viewModel.CollectAllButtonPressed, SoundManager, Gathering);
        BindText(collectAllButtonInfo.Label, "combat_loot_collect_all_button");
        Bind(viewModel.Exp, amount => exp.Show(amount));
        Bind(viewModel.Soft, amount => soft.Show(amount));
    }
}
