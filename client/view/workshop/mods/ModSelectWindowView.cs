using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Lists the player's mods, and the recipes for other mods, by the type of the mod.</summary>
public sealed class ModSelectWindowView : DefaultAnimatedView
{
    private readonly List<ModsPanelView> panels = [];

    private TextLabel windowTitleText = null!;
    private ScrollView list = null!;
    private ModsPanelView modsPanelViewTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;

    /// <summary>
    /// The cell at which tutorials point. This is a common mod that the player has, preferably a mod for a random stat. If the player has
    /// no common mod, it is another mod or a recipe.
    /// </summary>
    public CellContentView? SimplestMod =>
        panels.OrderByDescending(panel => panel.HasCommon).ThenByDescending(panel => panel.IsRandom)
            .Select(panel => panel.FirstCell).FirstOrDefault(cell => cell is not null);

    [Inject]
    public void Initialize(IModSelectWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(windowTitleText, "workshop_equipcraft_modlist_label_main");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        BindToAddItem(viewModel.ModPanels, mods => panels.Add(modsPanelViewTemplate.Clone(panel => panel.Initialize(mods))));
    }

    /// <summary>Moves the mods that the player has to the top.</summary>
    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        ApplyChanges(); // creates the panels when the window opens for the first time
        foreach (ModsPanelView panel in panels.OrderByDescending(panel => panel.HasOwned)) panel.Transform.MoveLast();
        list.VerticalNormalizedPosition = 1;
    }
}
