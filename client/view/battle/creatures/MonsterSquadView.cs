using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The opponents, who stand in two rows on the field.</summary>
public sealed class MonsterSquadView : BaseBindableBehaviour
{
    private readonly List<FightMonsterView> fightMonsterViews = [];

    private FightMonsterView commonFightMonsterViewTemplate = null!;
    private FightMonsterView bossFightMonsterViewTemplate = null!;
    private IBattleViewModel battle = null!;

    public IReadOnlyList<FightMonsterView> FightMonsterViews => fightMonsterViews;

    [Inject]
    public void Initialize(IMonsterSquadViewModel squad, IBattleViewModel battle)
    {
        this.battle = battle;
        Bind(squad.Monsters, OnMonstersChanged);
        battle.OnCreatureBlink += Blink;
        OnUnbind(() => battle.OnCreatureBlink -= Blink);
    }

    /// <summary>
    /// The back row is for bosses and for the large ones, whom the tables name last. Ids keep that order, which the fight itself,
    /// led by the fastest, does not.
    /// </summary>
    private void OnMonstersChanged(IReadOnlyList<IMonsterViewModel>? monsters)
    {
        fightMonsterViews.DestroyAll();
        foreach (IMonsterViewModel monster in
            (monsters ?? []).OrderBy(monster => monster.IsBoss).ThenBy(monster => monster.CreatureModel.Id))
        {
            FightMonsterView view = (monster.IsBoss ? bossFightMonsterViewTemplate : commonFightMonsterViewTemplate).Clone();
            view.Initialize(monster, battle, orderIndex: monsters!.Count - fightMonsterViews.Count);
            fightMonsterViews.Add(view);
        }

        // Of four, the last one stands close to the edge of the screen.
        if (fightMonsterViews is [_, _, var slim, { PersonRenderLayerSetter.Size: > 1 }]) slim.Transform.MoveLast();
    }

    private void Blink(ICreature creature)
    {
        foreach (FightMonsterView view in fightMonsterViews)
        {
            if (view.ViewModel.CreatureModel == creature) view.PersonRenderLayerSetter.Blink();
            else view.PersonRenderLayerSetter.StopBlink();
        }
    }
}
