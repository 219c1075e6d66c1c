using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Animates a figure when its creature acts, is hit or dies.</summary>
public sealed class AnimatedCharacterView : BaseBindableBehaviour
{
    private static readonly string[] Limbs = ["arm_front", "arm_back", "head"];

    private FigureRenderer figure = null!;
    private CharacterFxPositionProviderView[] fxPositions = [];

    /// <summary>The point at one third of the distance from the joint of the head to the belly.</summary>
    public Vector2 Chest => Vector2.Lerp(figure.PlaceOf("head") ?? default, Belly, 1 / 3f);

    public Vector2 Brow => figure.FaceBox.Center with { Y = figure.FaceBox.Max.Y };

    public Vector2 Crown => new(0, figure.Height);

    /// <summary>
    /// The position of the mark on a possible target: the belt or, for an animal whose head hangs that low, a point behind its face.
    /// </summary>
    public Vector2 Target
    {
        get
        {
            Rect face = figure.FaceBox;
            var belt = new Vector2(Belly.X, Math.Max(Belly.Y, Chest.Y / 2));
            bool hangsLow = figure.Figure?.Kind == "beast" && belt.Y > face.Min.Y;
            return hangsLow ? belt with { X = Math.Max(belt.X, face.Max.X) } : belt;
        }
    }

    /// <summary>The front end of the weapon in its current position. A creature without a weapon attacks with its arms or head.</summary>
    public Vector2 Muzzle
    {
        get
        {
            int ahead = figure.Figure?.FacesLeft == true ? -1 : 1;
            return (figure.BoxOf("weapon") is { } weapon ? [weapon] : Limbs.Select(figure.BoxOf).OfType<Rect>())
                .Select(limb => limb.Center + new Vector2(ahead * limb.Width / 2, 0))
                .MaxBy(end => ahead * end.X);
        }
    }

    private Vector2 Belly => figure.PlaceOf("torso") ?? figure.PlaceOf("body") ?? default;

    public void Setup(IFightCreatureViewModel creature)
    {
        Unbind();
        Get<ColorDamageDisplay>()?.Setup(creature);
        foreach (CharacterFxPositionProviderView marker in fxPositions)
        {
            if (marker.Position == CharacterFxPositionEnum.Chest) marker.Transform.LocalPosition = new(Chest, 0);
            marker.Initialize(creature);
        }

        Bind(creature.AnimationTrigger, TriggerAnim, invokeOnStart: false);
        creature.Twitch += Flinch;
        OnUnbind(() => creature.Twitch -= Flinch);
    }

    public void Fall() => Die("dead");

    public void Freeze() => Die("still");

    /// <summary>
    /// Plays an animation of the figure. Only humans use the animation for helping others. All other creatures play their attack animation
    /// instead.
    /// </summary>
    private void TriggerAnim(string? name)
    {
        if (!string.IsNullOrEmpty(name)) figure.Play(name == "raise" && figure.Figure?.Kind != "human" ? "attack" : name);
    }

    private void Flinch()
    {
        if (figure.Movement is "idle" or "hit") figure.Play("hit");
    }

    private void Die(string movement)
    {
        Unbind();
        figure.Play(movement);
    }
}
