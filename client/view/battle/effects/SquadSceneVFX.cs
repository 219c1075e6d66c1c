using System.Numerics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Plays the effects that skills show once for all targets, in the middle between the targets that are alive.</summary>
public sealed class SquadSceneVFX : BaseBindableBehaviour
{
    private IReadOnlyList<ICreature> targets = [];

    /// <summary>Whether the effects appear on the player's heroes instead of the enemies.</summary>
    public bool OverHeroes { get; set; }

    [Inject]
    public void Initialize(IBattleViewModel battle)
    {
        battle.OnAttack += Aim;
        OnUnbind(() => battle.OnAttack -= Aim);
        Bind(OverHeroes ? battle.HeroesSkillSceneVFX : battle.MonstersSkillSceneVFX, Play);
    }

    private void Aim(Attack attack) => targets = attack.Targets;

    private void Play(string? key)
    {
        if (Transform.SpawnEffect(key) is not { } effect) return;

        IFighterView[] reached =
        [
            .. GetInParents<BattleView>()!.Fighters
                .Where(view => view.Fighter.Alive.Value && targets.Contains(view.Fighter.CreatureModel)),
        ];
        if (reached.Length > 0)
            effect.Transform.LocalPosition += new Vector3(reached.Average(view => Transform.PointToLocal(view.Chest).X), 0, 0);
    }
}
