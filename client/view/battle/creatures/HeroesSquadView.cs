using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the player's squad as a row of cards.</summary>
public sealed class HeroesSquadView : BaseBindableBehaviour
{
    private readonly List<BattleHeroCardView> fightHeroViews = [];

    private BattleHeroCardView heroViewPrototype = null!;
    private SceneObject ground = null!;
    private IBattleViewModel battle = null!;

    public IReadOnlyList<BattleHeroCardView> FightHeroViews => fightHeroViews;

    /// <summary>The row that contains the cards.</summary>
    public RectTransform Cards => heroViewPrototype.Transform.Parent!.RectTransform;

    [Inject]
    public void Initialize(IHeroesSquadViewModel squad, IBattleViewModel battle)
    {
        this.battle = battle;
        Bind(squad.Squad, _ => ShowCards(squad));
        battle.OnCreatureBlink += Blink;
        OnUnbind(() => battle.OnCreatureBlink -= Blink);
    }

    private void ShowCards(IHeroesSquadViewModel squad)
    {
        fightHeroViews.DestroyAll();
        ground.SetActive(squad.Squad.Value is not null);
        foreach (IHeroViewModel hero in squad.InSelectedOrder)
        {
            BattleHeroCardView card = heroViewPrototype.Clone();
            card.Initialize(hero, battle);
            fightHeroViews.Add(card);
        }
    }

    private void Blink(ICreature creature)
    {
        foreach (BattleHeroCardView card in fightHeroViews)
        {
            if (card.ViewModel.CreatureModel == creature) card.PersonRenderLayerSetter?.Blink();
            else card.PersonRenderLayerSetter?.StopBlink();
        }
    }
}
