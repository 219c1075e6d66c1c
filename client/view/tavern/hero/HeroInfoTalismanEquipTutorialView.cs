using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The part of the tutorial about talismans that shows the hero's slot for them.</summary>
public sealed class HeroInfoTalismanEquipTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(CharInfoTalismanEquipTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        HeroEquipmentCell cell = Get<HeroInfoView>()!.TalismanCells[0];

        AddStage(tutorial.Start, 0.5f, Next, () => [Fader(cell), Highlighter(cell)]);
        AddStage(tutorial.Entry, 0.2f, () => [Fader(cell), Finger(cell, cell.TutorialClick + Next)]);
    }
}
