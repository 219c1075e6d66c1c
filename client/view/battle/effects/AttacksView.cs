using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows who uses a skill on whom: a projectile or the attacker moves to the target and arrives when the skill acts.</summary>
public sealed class AttacksView : BaseBindableBehaviour
{
    private const string Folder = "FX/Flights/";

    private IBattleViewModel battle = null!;

    private IEnumerable<IFighterView> Fighters => GetInParents<BattleView>()!.Fighters;

    [Inject]
    public void Initialize(IBattleViewModel battle)
    {
        this.battle = battle;
        battle.OnAttack += Show;
        OnUnbind(() => battle.OnAttack -= Show);
    }

    private void Show(Attack attack)
    {
        if (ResourceLoader.Load<FlightView>(Folder + attack.Skill.Key, throwResourceNotFoundError: false) is not { } flight) return;

        Path = new ContinuesPath();
        for (int strike = 0; strike < GetStrikeCount(attack.Skill.MainEffect); strike++)
        {
            // Calculate when this strike hits. Each strike applies two effects of the skill, one after the other, with a pause after each.
            // Two strikes are therefore two pauses apart.
            double landing = Time.Now + battle.AttackDelay + strike * 2 * battle.DelayBetweenSkillVFX;
            Path.Add(() => Time.Now < landing - flight.Length ? Statuses.Wait : Statuses.NextImmediately)
                .Add(() => Launch(flight, attack, landing));
        }
    }

    private void Launch(FlightView flight, Attack attack, double landing)
    {
        // Show nothing if the attacker has disappeared. After a reconnect, the battlefield may contain other creatures.
        if (Fighters.FirstOrDefault(view => view.Fighter.CreatureModel == attack.Attacker) is not { } attacker) return;

        IEnumerable<IFighterView> targets =
            Fighters.Where(view => view.Fighter.Alive.Value && attack.Targets.Contains(view.Fighter.CreatureModel));
        foreach (IFighterView[] reached in targets.Chunk(flight.Reach)) flight.CloneChild(Transform).Fly(attacker, reached, landing);
    }

    private static decimal GetStrikeCount(SkillEffect effect) =>
        effect.EffectType == EffectTypeEnum.SerialStrike ? effect.Length.BaseValue : 1;
}
