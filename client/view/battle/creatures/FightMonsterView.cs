using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>An enemy on the battlefield, with its figure, marks and bars.</summary>
public sealed class FightMonsterView : BaseBindableBehaviour, IFighterView
{
    /// <summary>Seconds from the creature's death until its figure dissolves.</summary>
    private const float FallBeforeDissolving = 0.35f;

    private const float EntryTime = 0.3f;
    private const float LeapHeight = 130;
    private const float DropHeight = 1500;

    /// <summary>How far to the right of its target the enemy stops to strike, in UI units.</summary>
    private const float Reach = 60;

    private const int OverCards = 12;
    private const float StrikeTime = 0.08f;
    private const float ReturnTime = 0.22f;

    /// <summary>The maximum height above its origin at which a single floating number ends, in UI units.</summary>
    private const float NumberRise = 200;

    /// <summary>
    /// The minimum distance between a figure and the edge of the screen, in UI units. Figures need it because they also move while idle.
    /// </summary>
    private const float Margin = 12;

    /// <summary>
    /// The figure that is shown for an enemy whose own figure is missing, for example because the server is newer than the client and has
    /// added this enemy. Without a figure, the player could not attack it.
    /// </summary>
    private const string UnknownFigure = "beast_runt";

    private static readonly Color Sunlight = new(1, 0.95f, 0.9f);

    private Transform stand = null!;
    private Transform viewParent = null!;
    private AdvancedButton button = null!;
    private Image aimImage = null!;
    private RectTransform overhead = null!;
    private RectTransform numbers = null!;
    private RectTransform brow = null!;
    private Image shade = null!;
    private SceneObject fall = null!;
    private SceneObject landing = null!;
    private int orderIndex;
    private float scale;

    [SetByCode]
    private AnimatedCharacterView figure = null!;

    /// <summary>The mark that shows that the player can target this enemy.</summary>
    public Image AimImage => aimImage;

    [SetByCode]
    public IMonsterViewModel ViewModel { get; private set; } = null!;

    [SetByCode]
    public PersonRenderLayerSetter PersonRenderLayerSetter { get; private set; } = null!;

    public IFightCreatureViewModel Fighter => ViewModel;

    public Vector3 Chest => overhead.Position;

    public Vector3 Muzzle => PointOn(figure.Muzzle);

    public Vector3 Ground => Transform.PointToWorld(stand.LocalPosition);

    /// <param name="viewModel">The creature to show.</param>
    /// <param name="battle">The battle in which it fights.</param>
    /// <param name="orderIndex">The drawing order. An enemy with a higher number is in front.</param>
    /// <param name="scale">The size, where 1 is that of an enemy in the front row.</param>
    public void Initialize(IMonsterViewModel viewModel, IBattleViewModel battle, int orderIndex, float scale)
    {
        ViewModel = viewModel;
        this.orderIndex = orderIndex;
        this.scale = scale;
        string look = Stage.Resources.Load<Figure>("figures/" + viewModel.AppearanceKey) is null ? UnknownFigure : viewModel.AppearanceKey;
        string path = "CharAnims/Prefabs/" + look;
        PersonRenderLayerSetter = ResourceLoader.Load<PersonRenderLayerSetter>(path)?.CloneChild(viewParent)
            ?? throw new InvalidOperationException($"{path} is null");
        PersonRenderLayerSetter.TintColor = Sunlight;
        StepBack();

        // Figures of heroes face the enemies. If such a figure is an enemy itself, mirror it.
        if (PersonRenderLayerSetter.Figure.Figure?.FacesLeft == false) PersonRenderLayerSetter.Transform.LocalScale = new(-1, 1, 1);

        figure = PersonRenderLayerSetter.Get<AnimatedCharacterView>()!;
        figure.Setup(viewModel);
        shade.Sprite = Helper.GetSprite("shade/" + look);
        aimImage.Transform.Position = PointOn(figure.Target);
        overhead.Position = PointOn(figure.Chest);
        brow.Position = PointOn(figure.Brow);

        // Make floating numbers end near the top of the head or above it, not in front of the face. The taller the figure is, the higher
        // above the chest they must start.
        Vector3 chest = Transform.PointToLocal(overhead.Position);
        float crown = Transform.PointToLocal(PointOn(figure.Crown)).Y;
        numbers.Position = Transform.PointToWorld(chest with { Y = Math.Max(chest.Y, crown - NumberRise) });

        // Make the button only as high as the figure, so that a click on the empty space above a small animal does not select it.
        button.RectTransform.SetSize(Axis.Vertical, button.Transform.PointToLocal(PointOn(figure.Crown)).Y);
        button.Setup(OnMonsterPress, SoundManager);
        foreach (FightCreatureViewComponent part in GetAllInChildren<FightCreatureViewComponent>(includeInactive: true))
            part.Setup(viewModel, battle);
        Bind(viewModel.Alive, OnAliveChange);
    }

    /// <summary>Lets the enemy jump in from the nearer side of the screen. A boss drops from above.</summary>
    public void Enter(float delay)
    {
        if (!ViewModel.Alive.Value) return;

        Action<float> move = ViewModel.IsBoss ? Drop : Leap;
        move(0);
        Path = new ContinuesPath().Wait(delay).AddInSight(EntryTime, move).Add(() =>
        {
            landing.SetActive(true);
            PlaySound(AllSounds.Play.Step);
        });
    }

    /// <summary>Lets the enemy run to its target, strike and return.</summary>
    public void Charge(IFighterView target, float seconds)
    {
        Vector3 offset = Transform.PointToLocal(target.Ground) - Transform.PointToLocal(Ground);
        var there = new Vector2(offset.X + Reach, -offset.Y);
        PersonRenderLayerSetter.Figure.SortingLayer = SortingLayer.Effects;
        PersonRenderLayerSetter.Figure.SortingOrder = OverCards;
        Path = new ContinuesPath()
            .Add(seconds, progress => StepForward(progress * progress))
            .Wait(StrikeTime)
            .Add(ReturnTime, progress => StepForward(1 - progress))
            .Add(StepBack);

        // Moves the enemy towards its target. An enemy from the back row also becomes larger, because it comes nearer.
        void StepForward(float progress)
        {
            stand.Shift = there * progress;
            stand.Scale = PersonRenderLayerSetter.Size * float.Lerp(scale, 1, progress);
        }
    }

    public void OnMonsterPress() => ViewModel.ClickOnCharacter();

    /// <summary>
    /// Moves the enemy sideways if the edge of the screen would cut off its figure. This can happen to animals, which are longer than
    /// humans.
    /// </summary>
    protected override void OnFirstOpen()
    {
        // The animation in which the enemy arrives may already have shifted the figure. Remove this shift for the measurement.
        Vector2 away = stand.Shift;
        stand.Shift = default;
        float unit = Transform.WorldScale.X;
        Rect body = PersonRenderLayerSetter.Figure.Bounds.Grown(new Vector2(Margin * unit));
        Rect screen = ((RectTransform)Transform.Parent!).WorldRect;
        float beyond = Math.Max(0, body.Max.X - screen.Max.X) - Math.Max(0, screen.Min.X - body.Min.X);
        Transform.Shift = new(-beyond / unit, 0);
        stand.Shift = away;
    }

    private void Drop(float progress) => stand.Shift = new(0, -DropHeight * (1 - progress * progress));

    private void Leap(float progress)
    {
        var field = (RectTransform)Transform.Parent!;
        float position = field.PointToLocal(Transform.Position).X - field.Rect.Center.X;
        float distance = MathF.CopySign(field.Rect.Width / 2 + RectTransform.Rect.Width, position) - position;
        stand.Shift = new(distance * (1 - progress), -4 * LeapHeight * progress * (1 - progress));
    }

    /// <summary>Moves the figure back to its normal position after an attack, and restores its size and drawing order.</summary>
    private void StepBack()
    {
        stand.Shift = default;
        stand.Scale = PersonRenderLayerSetter.Size * scale;
        PersonRenderLayerSetter.SetPersonSortingOrder(orderIndex);
    }

    private Vector3 PointOn(Vector2 point) => figure.Transform.PointToWorld(new(point, 0));

    private void OnAliveChange(bool isAlive)
    {
        if (isAlive) return;

        Unbind();
        button.Interactable = false;
        StepBack();
        figure.Fall();
        float shadow = shade.Alpha;
        Path = new ContinuesPath()
            .Add(FallBeforeDissolving, progress => shade.Alpha = shadow * (1 - progress))
            .Add(() => fall.SetActive(true))
            .Add(PersonRenderLayerSetter.DoDeath);
    }
}
