using System.Collections;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The map below the panels. It plays the effects of encounters. When a quest has moved the car to another location, it lets the game
/// continue after a short delay.
/// </summary>
public sealed class MapView : InteractableView
{
    private const float EffectLength = 1;
    private const float SettlingTime = 1;

    private MapCameraView mapCamera = null!;
    private PathPointsView way = null!;
    private PointGenerator chips = null!;
    private PlayerChipView car = null!;
    private Animator exit = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private Animator? effect;

    [SetByCode]
    private Routine? interaction;

    public MapCameraView MapCamera => mapCamera;

    public PathPointsView Route => way;

    public IReadOnlyList<ChipView> Chips => chips.ChipPointsView;

    public PlayerChipView Car => car;

    [Inject]
    public void Initialize(IMapViewModel map)
    {
        base.Initialize(map);
        this.map = map;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        map.InteractionFX += PlayEffect;
        map.SkullSighted += LookAtCarAndSkull;
        map.OnConnectionLost += DropEffect;
        map.CurrentLocation.OnEnter += EndLoadingAfterDelay;
        OnUnbind(() =>
        {
            map.InteractionFX -= PlayEffect;
            map.SkullSighted -= LookAtCarAndSkull;
            map.OnConnectionLost -= DropEffect;
            map.CurrentLocation.OnEnter -= EndLoadingAfterDelay;
        });
        if (map.CurrentLocation.Exists) EndLoadingAfterDelay();

        // End the light effect of an encounter when the player can click the map again.
        Bind(map.InputEnable, enabled =>
        {
            if (enabled) EndEffect();
        });
    }

    protected override void SetActive(bool value) => Owner.SetActive(value);

    private void EndLoadingAfterDelay() => Path = new ContinuesPath().Wait(SettlingTime).Add(map.TurnOffLoadingState);

    private void LookAtCarAndSkull(Int2 cell) =>
        map.CameraFollowPosition = (car.Position + map.CurrentLocation.DrawParams.PositionOf(cell)) / 2;

    private void PlayEffect(MapAnimationType type, Int2 cell)
    {
        effect = type == MapAnimationType.Enemy ? Chips.FirstOrDefault(chip => chip.PositionInMatrix == cell)?.Get<Animator>() : exit;
        effect?.Play("meet");
        way.Owner.SetActive(false); // hide the route, because its last tile and its price would cover the light
        interaction = StartRoutine(End());

        IEnumerator End()
        {
            yield return new WaitSeconds(EffectLength);
            map.InteractionAnimationDone();
        }
    }

    /// <summary>
    /// Stops the effect of an encounter, because the connection was lost. After the reconnect, the server decides whether the encounter
    /// takes place.
    /// </summary>
    private void DropEffect()
    {
        StopRoutine(interaction);
        EndEffect();
    }

    private void EndEffect()
    {
        if (effect.Exists()) effect.Play("rest");
        effect = null;
        way.Owner.SetActive(true);
    }
}
