using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>Lists the tactics for the hero's class. The player selects one or creates another.</summary>
public sealed class SelectTacticWindowView : DefaultAnimatedView
{
    private const int MaxTactics = 5;

    private readonly List<TacticListItemView> entries = [];

    private TextLabel titleText = null!;
    private TacticListItemView itemTemplate = null!;
    private SceneObject addTacticItem = null!;
    private TextLabel addTacticLabel = null!;
    private AdvancedButton addTacticButton = null!;
    private ButtonInfo closeButtonInfo = null!;

    [Inject]
    public void Initialize(ISelectTacticWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "bar_charinfo_tactics_select_label");
        BindText(addTacticLabel, "bar_charinfo_tactics_select_add_tactic");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        addTacticButton.Setup(viewModel.AddTactic, SoundManager);
        BindToChangeCollection(viewModel.Tactics, ShowTactics);

        void ShowTactics(IReadOnlyList<ITacticShortViewModel> tactics)
        {
            entries.DestroyAll();
            entries.AddRange(tactics.Select(tactic => itemTemplate.Clone(entry => entry.Initialize(tactic, viewModel))));
            addTacticItem.SetActive(tactics.Count < MaxTactics);
            addTacticItem.Transform.MoveLast();
        }
    }
}

/// <summary>A tactic in the list from which the player selects one.</summary>
public sealed class TacticListItemView : BaseBindableBehaviour
{
    private TextLabel nameText = null!;
    private AdvancedButton button = null!;

    public void Initialize(ITacticShortViewModel tactic, ISelectTacticWindowViewModel window)
    {
        BindLocalized(() => nameText.Text = TextLabel.AsTyped(TacticNames.Show(tactic.Name.Value, Localization)), tactic.Name);
        button.Setup(() => window.SelectTactic(tactic.Id), SoundManager);
    }
}
