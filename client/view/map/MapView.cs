using System.Collections;
using System.Numerics;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The world below the map's panels. It shows what the car runs into, and says when a place stands.</summary>
public sealed class MapView : InteractableView
{
    private const float EffectLength = 1;
    private const float SettlingTime = 1;

    private SceneObject monsterFX = null!;
    private SceneObject recallFX = null!;

    [SetByCode]
    private IMapViewModel map = null!;

    [SetByCode]
    private Routine? interaction;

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
        map.OnConnectionLost += DropEffect;
        map.CurrentLocation.OnEnter += EndLoadingSoon;
        OnUnbind(() =>
        {
            map.InteractionFX -= PlayEffect;
            map.OnConnectionLost -= DropEffect;
            map.CurrentLocation.OnEnter -= EndLoadingSoon;
        });
        if (map.CurrentLocation.Exists) EndLoadingSoon();
    }

    protected override void SetActive(bool value) => Owner.SetActive(value);

    private void EndLoadingSoon() => Path = new ContinuesPath().Wait(SettlingTime).Add(map.TurnOffLoadingState);

    private void PlayEffect(MapAnimationType type, Int2 cell)
    {
        SceneObject effect = type == MapAnimationType.Enemy ? monsterFX : recallFX;
        Int2 offset = map.CurrentLocation.DrawParams.OffsetToStartCells;
        effect.Transform.LocalPosition = new Vector3(MapGridHelper.FromMatrixToWorldCoordinate(cell, offset.x, offset.y), 0);
        interaction = StartRoutine(Play());

        IEnumerator Play()
        {
            effect.SetActive(true);
            yield return new WaitSeconds(EffectLength);
            effect.SetActive(false);
            map.InteractionAnimationDone();
        }
    }

    /// <summary>The fight that would follow is up to the server's next word.</summary>
    private void DropEffect()
    {
        StopRoutine(interaction);
        monsterFX.SetActive(false);
        recallFX.SetActive(false);
    }
}
