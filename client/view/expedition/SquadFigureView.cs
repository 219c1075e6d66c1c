using System.Numerics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>Shows a member of the squad in front of the car. A click on the figure does the same as the button of its slot.</summary>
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

    /// <param name="seat">The number of the slot, from 1. It determines the outline that is visible while the slot is empty.</param>
    public void Initialize(IHeroPanelViewModel slot, int seat)
    {
        ground.Scale = Scale;
        missing.Sprite = Helper.GetSprite($"expedition/missing_{seat}");
        button.Setup(slot.OnPressed, SoundManager);
        Bind(slot.Hero, Show);
    }

    private void Show(IHero? hero)
    {
        if (hero == shown) return;

        shown = hero;
        person?.Owner.Destroy();
        person = hero is null ? null
            : ResourceLoader.Load<PersonRenderLayerSetter>("CharAnims/Prefabs/" + hero.AppearanceKey)?.CloneChild(ground);
        missing.Enabled = person is null;

        ground.Shift = Vector2.Zero;
        float aside = FindOffset();
        Path = new ContinuesPath().Add(DropTime, progress => ground.Shift = new(aside, -DropHeight * (1 - Easings.CubicEaseOut(progress))));
    }

    /// <summary>Returns how far the figure must move sideways so that the edge of the window does not cut it off.</summary>
    private float FindOffset()
    {
        if (person is null || GetInParents<ExpeditionView>() is not { } window) return 0;

        Rect body = person.Figure.Bounds;
        Rect screen = window.RectTransform.WorldRect;
        return (Math.Max(0, screen.Min.X - body.Min.X) - Math.Max(0, body.Max.X - screen.Max.X)) / Transform.WorldScale.X;
    }
}
