using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the enemies on the battlefield, in rows of up to two.</summary>
public sealed class MonsterSquadView : BaseBindableBehaviour
{
    private const float TimeBetweenArrivals = 0.09f;

    private readonly List<FightMonsterView> fightMonsterViews = [];

    private FightMonsterView commonFightMonsterViewTemplate = null!;
    private FightMonsterView bossFightMonsterViewTemplate = null!;
    private IBattleViewModel battle = null!;
    private ILoadingViewModel loading = null!;

    /// <summary>The size of enemies in the back row, where 1 is that of the front row. A boss always has its full size.</summary>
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

    /// <summary>Lets the enemies enter as soon as the loading screen begins to fade. The first turn starts some time later.</summary>
    public void Enter() => Path = new ContinuesPath()
        .Add(() => loading.HidesPlace.Value ? Statuses.Wait : Statuses.NextImmediately)
        .Add(() =>
        {
            foreach ((int index, FightMonsterView view) in fightMonsterViews.Index()) view.Enter(index * TimeBetweenArrivals);
        });

    /// <summary>
    /// Creates the enemies, the front row first. Bosses come last. The others are sorted by ID. For monsters, this is their order in the
    /// game tables, where large ones come last.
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

        // The last of four enemies is at the edge of the screen, where there is little space. If this enemy is large, it changes places
        // with the third one.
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
