using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Npc;

/// <summary>The tutorial in which the player talks to the first person at the outpost. If no person is there, any click ends it.</summary>
public sealed class NpcTutorialView : CanvasTutorialProviderView
{
    private NpcView? FirstPerson => Get<NpcWindowView>()!.NpcViews.FirstOrDefault(person => person.Shown);

    [Inject]
    public void Initialize(NpcTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Npc, 0.2f, SkipIfEmpty, () =>
            FirstPerson is { } person ? [Fader(person), Finger(person, Next + person.OnClick)] : [Empty()]);
    }

    private void SkipIfEmpty()
    {
        if (FirstPerson is null) Next();
    }
}
