using System.Numerics;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Cinderlot.Engine.Animation;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>
/// A portrait in the turn order. It shows one of three things: a turn, an enrage (a moment from which all healing is weaker), or the
/// position that the active creature will have after using the selected skill.
/// </summary>
public sealed class PortraitQueueItemView : BaseBindableBehaviour
{
    private const float HeadScale = 1.2f;
    private const float HeadDrop = 6;
    private const float JumpDepth = 70;
    private const float BlinkDuration = 2;

    private static readonly Curve BlinkCurve = new(
        new(0, 0, 0, 46, 0, 0.12f), new(0.1f, 0.9f, 0, 0, 0.5f, 0.5f), new(0.4f, 0.4f, 0, 0, 0.5f, 0.5f),
        new(0.55f, 0.9f, 0, 0, 0.5f, 0.5f), new(1, 0, 0, 0, 0.5f, 0));

    private Image creatureImage = null!;
    private Image backLightImage = null!;
    private Image frame = null!;
    private Image imageSelect = null!;
    private AdvancedButton buttonSelect = null!;
    private LocalizedTooltip meaning = null!;
    private CanvasGroup canvasGroup = null!;
    private ContinuesPath blinkPath = new();
    private bool isNew;

    /// <summary>The creature whose turn the portrait shows, or null for an enrage.</summary>
    [SetByCode]
    public IQueueCreatureModel? QueueCreature { get; set; }

    public float Width => RectTransform.Rect.Width;

    public void Init(EnrageParams enrage)
    {
        Reset();
        backLightImage.Sprite = Helper.GetSprite(Helper.GetHeroIconSpritePath(enrage.AnimationKey));
        meaning.Key = "tooltip_enrage";
    }

    public void Init(IQueueCreatureModel turn, Action<ICreature> onClick, bool isPointer)
    {
        Reset();
        QueueCreature = turn;
        creatureImage.Enabled = true;
        frame.Enabled = true;
        creatureImage.Sprite = Helper.GetSprite(turn.CurrentCreature.CreatureModel.LichIconPath);
        buttonSelect.Setup(() => onClick(QueueCreature.CurrentCreature.CreatureModel), SoundManager);
        Convert(isPointer);
    }

    /// <summary>
    /// Sets the colours of the portrait. Heroes, enemies and the marker for the position after the selected skill each have their own
    /// colours.
    /// </summary>
    public void Convert(bool isPointer)
    {
        if (QueueCreature is null) return;

        string kind = isPointer ? "cost" : QueueCreature.CurrentCreature is IFightHeroCreatureModel ? "squad" : "enemy";
        backLightImage.Sprite = Helper.GetSprite($"kit/turn_back_{kind}");
        frame.Sprite = Helper.GetSprite($"kit/turn_frame_{kind}");
    }

    public void Ping()
    {
        StopBlink();
        imageSelect.Enabled = true;
        blinkPath.Add(BlinkDuration, progress => imageSelect.Alpha = BlinkCurve.Evaluate(progress)).Add(() => imageSelect.Enabled = false);
    }

    public void StopBlink()
    {
        blinkPath = new ContinuesPath();
        imageSelect.Enabled = false;
    }

    public void AnimateDeath(float duration) => Path!.Add(duration, progress => canvasGroup.Alpha = 1 - progress);

    /// <summary>Moves the portrait to its position in the turn order. A new portrait appears there immediately.</summary>
    /// <param name="left">The distance from the start of the turn order.</param>
    /// <param name="duration">The duration in seconds. 0 moves the portrait immediately.</param>
    /// <param name="isJump">Whether the portrait moves in an arc, because the creature's action points have changed.</param>
    /// <param name="isFirst">Whether the portrait gets or keeps the larger size of the first one.</param>
    public void SetNewPos(float left, float duration, bool isJump, bool isFirst)
    {
        var target = new Vector2(left, isFirst ? -HeadDrop : 0);
        if (duration == 0 || isNew)
        {
            isNew = false;
            RectTransform.AnchoredPosition = target;
            if (isFirst) Transform.Scale = HeadScale;
            return;
        }

        (Vector2 start, float startScale)? from = null;
        Path!.Add(duration, progress =>
        {
            // Read the start position when the movement begins, not earlier, because the portrait may still have to complete another
            // movement.
            (Vector2 start, float startScale) = from ??= (RectTransform.AnchoredPosition, Transform.Scale);
            float eased = Easings.CubicEaseInOut(progress);
            float dip = isJump ? JumpDepth * MathF.Sin(MathF.PI * progress) : 0;
            RectTransform.AnchoredPosition = Vector2.Lerp(start, target, eased) - new Vector2(0, dip);
            if (isFirst) Transform.Scale = float.Lerp(startScale, HeadScale, eased);
        });
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        blinkPath.Update();
    }

    private void Reset()
    {
        Path = new ContinuesPath();
        StopBlink();
        buttonSelect.Setup(null, SoundManager, new EmptyButtonStateSounds());
        meaning.Key = "";
        QueueCreature = null;
        isNew = true;
        creatureImage.Enabled = false;
        frame.Enabled = false;
        canvasGroup.Alpha = 1;
        Transform.Scale = 1;
        RectTransform.AnchoredPosition = new(10_000, 0);
    }
}
