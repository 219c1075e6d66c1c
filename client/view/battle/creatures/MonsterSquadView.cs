using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The opponents, who stand in two rows on the field.</summary>
public sealed class MonsterSquadView : BaseBindableBehaviour
{
    private const float TimeBetweenArrivals = 0.09f;

    private readonly List<FightMonsterView> fightMonsterViews = [];

    private FightMonsterView commonFightMonsterViewTemplate = null!;
    private FightMonsterView bossFightMonsterViewTemplate = null!;
    private IBattleViewModel battle = null!;
    private ILoadingViewModel loading = null!;

    /// <summary>How large those in the back row look beside the others. A boss is as large everywhere.</summary>
    public float BackRowScale { get; set; } = 1;

    public IReadOnlyList<FightMonsterView> FightMonsterViews => fightMonsterViews;

    [Inject]
    public void Initialize(IMonsterSquadViewModel squad, IBattleViewModel battle, ILoadingViewModel loading)
    {
        this.battle = battle;
        this.loading = loading;
        Bind(squad.Monsters, OnMonstersChanged);
        battle.OnCreatureBlink += Blink;
        OnUnbind(() => battle.OnCreatureBlink -= Blink);
    }

    /// <summary>They stand ready behind the loading picture, and come in as soon as it fades. The first turn is a while off yet.</summary>
    public void Enter() => Path = new ContinuesPath()
        .Add(() => loading.HidesPlace.Value ? Statuses.Wait : Statuses.NextImmediately)
        .Add(() =>
        {
            foreach ((int place, FightMonsterView view) in fightMonsterViews.Index()) view.Enter(place * TimeBetweenArrivals);
        });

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
            bool isFar = !monster.IsBoss && fightMonsterViews.Count >= Get<ChesslikeGridLayoutGroup>()!.ConstraintCount;
            view.Initialize(monster, battle, monsters!.Count - fightMonsterViews.Count, scale: isFar ? BackRowScale : 1);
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
