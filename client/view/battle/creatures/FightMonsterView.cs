using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>An opponent on the field: his figure, and the marks and bars around it.</summary>
public sealed class FightMonsterView : BaseBindableBehaviour, IFighterView
{
    /// <summary>After this part of the fall the figure begins to dissolve.</summary>
    private const float FallBeforeDissolving = 0.35f;

    private const float EntryTime = 0.3f;
    private const float LeapHeight = 130;
    private const float DropHeight = 1500;

    /// <summary>So far to his left is whom he strikes.</summary>
    private const float Reach = 60;

    private const int OverCards = 12;
    private const float StrikeTime = 0.08f;
    private const float ReturnTime = 0.22f;

    /// <summary>From where a number starts to where it hangs.</summary>
    private const float NumberRise = 200;

    /// <summary>What a figure keeps to the edge of the screen, as it moves even while it rests.</summary>
    private const float Margin = 12;

    /// <summary>Stands in for an enemy whom only a host's newer tables know: he must be seen to be aimed at.</summary>
    private const string Stranger = "beast_runt";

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

    /// <summary>The mark on a possible target.</summary>
    public Image AimImage => aimImage;

    [SetByCode]
    public IMonsterViewModel ViewModel { get; private set; } = null!;

    [SetByCode]
    public PersonRenderLayerSetter PersonRenderLayerSetter { get; private set; } = null!;

    public IFightCreatureViewModel Fighter => ViewModel;

    public Vector3 Chest => overhead.Position;

    public Vector3 Muzzle => PointOn(figure.Muzzle);

    public Vector3 Ground => Transform.PointToWorld(stand.LocalPosition);

    /// <param name="viewModel">The creature.</param>
    /// <param name="battle">The fight as a whole.</param>
    /// <param name="orderIndex">Whoever has more stands in front.</param>
    /// <param name="scale">How large he looks from so far away.</param>
    public void Initialize(IMonsterViewModel viewModel, IBattleViewModel battle, int orderIndex, float scale)
    {
        ViewModel = viewModel;
        this.orderIndex = orderIndex;
        this.scale = scale;
        string look = Stage.Resources.Load<Figure>("figures/" + viewModel.AppearanceKey) is null ? Stranger : viewModel.AppearanceKey;
        string path = "CharAnims/Prefabs/" + look;
        PersonRenderLayerSetter = ResourceLoader.Load<PersonRenderLayerSetter>(path)?.CloneChild(viewParent)
            ?? throw new InvalidOperationException($"{path} is null");
        PersonRenderLayerSetter.TintColor = Sunlight;
        StepBack();

        // Heroes are drawn to look at the enemies; as enemies they look back.
        if (PersonRenderLayerSetter.Figure.Figure?.FacesLeft == false) PersonRenderLayerSetter.Transform.LocalScale = new(-1, 1, 1);

        figure = PersonRenderLayerSetter.Get<AnimatedCharacterView>()!;
        figure.Setup(viewModel);
        shade.Sprite = Helper.GetSprite("shade/" + look);
        aimImage.Transform.Position = PointOn(figure.Target);
        overhead.Position = PointOn(figure.Chest);
        brow.Position = PointOn(figure.Brow);

        // A giant has his face where others have the air above them.
        Vector3 chest = Transform.PointToLocal(overhead.Position);
        float crown = Transform.PointToLocal(PointOn(figure.Crown)).Y;
        numbers.Position = Transform.PointToWorld(chest with { Y = Math.Max(chest.Y, crown - NumberRise) });

        // The sky above a small animal is not the animal.
        button.RectTransform.SetSize(Axis.Vertical, button.Transform.PointToLocal(PointOn(figure.Crown)).Y);
        button.Setup(OnMonsterPress, SoundManager);
        foreach (FightCreatureViewComponent part in GetAllInChildren<FightCreatureViewComponent>(includeInactive: true))
            part.Setup(viewModel, battle);
        Bind(viewModel.Alive, OnAliveChange);
    }

    /// <summary>Leaps in from the nearer side of the screen; a boss drops from above.</summary>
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

    /// <summary>Runs up to somebody, strikes and leaps back.</summary>
    public void Charge(IFighterView target, float seconds)
    {
        Vector3 way = Transform.PointToLocal(target.Ground) - Transform.PointToLocal(Ground);
        var there = new Vector2(way.X + Reach, -way.Y);
        PersonRenderLayerSetter.Figure.SortingLayer = SortingLayer.Effects;
        PersonRenderLayerSetter.Figure.SortingOrder = OverCards;
        Path = new ContinuesPath()
            .Add(seconds, progress => StepForward(progress * progress))
            .Wait(StrikeTime)
            .Add(ReturnTime, progress => StepForward(1 - progress))
            .Add(StepBack);

        // From the back row he comes nearer, too.
        void StepForward(float progress)
        {
            stand.Shift = there * progress;
            stand.Scale = PersonRenderLayerSetter.Size * float.Lerp(scale, 1, progress);
        }
    }

    public void OnMonsterPress() => ViewModel.ClickOnCharacter();

    /// <summary>Steps wholly into the screen: the squad's places are as wide as a person, and a beast is longer.</summary>
    protected override void OnFirstOpen()
    {
        // He may be on his way in already.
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
        float place = field.PointToLocal(Transform.Position).X - field.Rect.Center.X;
        float way = MathF.CopySign(field.Rect.Width / 2 + RectTransform.Rect.Width, place) - place;
        stand.Shift = new(way * (1 - progress), -4 * LeapHeight * progress * (1 - progress));
    }

    /// <summary>To his own place, and behind whoever stands in front of it.</summary>
    private void StepBack()
    {
        stand.Shift = default;
        stand.Scale = PersonRenderLayerSetter.Size * scale;
        PersonRenderLayerSetter.SetPersonSortingOrder(orderIndex);
    }

    private Vector3 PointOn(Vector2 place) => figure.Transform.PointToWorld(new(place, 0));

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
