using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Plays the effects of skills that reach a whole squad.</summary>
public sealed class SquadSceneVFX : BaseBindableBehaviour
{
    /// <summary>Over the player's heroes instead of their opponents.</summary>
    public bool OverHeroes { get; set; }

    [Inject]
    public void Initialize(IBattleViewModel battle) =>
        Bind(OverHeroes ? battle.HeroesSkillSceneVFX : battle.MonstersSkillSceneVFX, key => Transform.SpawnEffect(key));
}
