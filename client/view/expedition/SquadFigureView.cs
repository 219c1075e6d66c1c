using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Shows who has a place in the squad as he stands before the car. A tap on him does what the place's button does.</summary>
public sealed class SquadFigureView : BaseBindableBehaviour
{
    private const float Scale = 320;
    private const float DropHeight = 40;
    private const float DropTime = 0.2f;

    private AdvancedButton button = null!;
    private Image missing = null!;
    private RectTransform ground = null!;

    [SetByCode]
    private PersonRenderLayerSetter? person;

    private IHero? shown;

    public void Initialize(IHeroPanelViewModel place)
    {
        ground.Scale = Scale;
        button.Setup(place.OnPressed, SoundManager);
        Bind(place.Hero, Show);
    }

    private void Show(IHero? hero)
    {
        if (hero == shown) return;

        shown = hero;
        person?.Owner.Destroy();
        person = hero is null ? null
            : ResourceLoader.Load<PersonRenderLayerSetter>("CharAnims/Prefabs/" + hero.AppearanceKey)?.CloneChild(ground);
        missing.Enabled = person is null;
        Path = new ContinuesPath().Add(DropTime, progress => ground.Shift = new(0, -DropHeight * (1 - Easings.CubicEaseOut(progress))));
    }
}
