using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the current enrage level of the battle as an effect on the whole battlefield.</summary>
public sealed class EnrageSceneVFX : BaseBindableBehaviour
{
    private string? shownKey;
    private SceneObject? effect;

    [Inject]
    public void Initialize(IBattleViewModel battle) => Bind(battle.CurrentEnrage, OnEnrageChanged);

    private void OnEnrageChanged(EnrageParams? enrage)
    {
        if (enrage is null || enrage.AnimationKey == shownKey) return;

        effect?.Destroy();
        shownKey = enrage.AnimationKey;
        effect = Transform.SpawnEffect(enrage.AnimationKey);
    }
}
