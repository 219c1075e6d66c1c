using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Npc;

/// <summary>Lists the people at the outpost who have a dialogue for the player.</summary>
public sealed class NpcWindowView : DefaultAnimatedView
{
    private TextLabel header = null!;
    private TextLabel noNpcLabel = null!;
    private SceneObject quietOutpost = null!;
    private NpcView npc = null!;
    private ButtonInfo closeAdvancedButton = null!;

    private IWindowNpcViewModel people = null!;
    private IReadOnlyDictionary<INpcViewModel, NpcView> npcViews = null!;

    public IEnumerable<NpcView> NpcViews => npcViews.Values;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IWindowNpcViewModel viewModel)
    {
        base.Initialize(viewModel);
        people = viewModel;
        BindText(header, "npcwindow_label_main");
        BindText(noNpcLabel, "npcwindow_no_npc");
        BindButton(closeAdvancedButton, "back", viewModel.BackButtonPressed);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        npcViews = BindViews(people.Npcs, Add);
        BindToChangeCollection(people.Npcs, _ => UpdateQuietOutpost());
    }

    private NpcView Add(INpcViewModel person)
    {
        BindWithoutArgument(person.Show, UpdateQuietOutpost, invokeOnStart: false);
        return npc.Clone(card => card.Initialize(person));
    }

    /// <summary>Shows the image of the empty outpost if no person has a dialogue. People without a dialogue are hidden.</summary>
    private void UpdateQuietOutpost() => quietOutpost.SetActive(people.Npcs.All(person => !person.Show.Value));
}
