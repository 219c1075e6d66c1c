using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View;

/// <summary>Lists all heroes of the player, who selects one for a slot in a squad. Unavailable heroes are at the end.</summary>
public sealed class SelectHeroesView : DefaultAnimatedView
{
    private readonly List<ExpeditionHeroItemView> heroItems = [];
    private readonly ReusedViews<ExpeditionHeroItemView> rows = new();
    private readonly ReusedViews<RectTransform> groupLines = new();

    private TextLabel titleText = null!;
    private TextLabel noPurchasedHeroesLabel = null!;
    private ExpeditionHeroItemView heroItemTemplate = null!;
    private RectTransform groupLineTemplate = null!;
    private ButtonInfo backInfo = null!;

    private ISelectHeroesViewModel picker = null!;
    private IHeroesContainer heroes = null!;
    private IExpeditionViewModel expedition = null!;

    /// <summary>The heroes who can still be selected.</summary>
    public IEnumerable<ExpeditionHeroItemView> FreeHeroes =>
        heroItems.Where(item => item.FreeHero && !picker.InCarNow(item.CurrentHero));

    /// <summary>The heroes who are already in the squad.</summary>
    public IEnumerable<ExpeditionHeroItemView> HeroesInCar =>
        heroItems.Where(item => item.FreeHero && picker.InCarNow(item.CurrentHero));

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ISelectHeroesViewModel viewModel, IHeroesContainer heroes, IExpeditionViewModel expedition)
    {
        base.Initialize(viewModel);
        picker = viewModel;
        this.heroes = heroes;
        this.expedition = expedition;
        BindText(titleText, "expedition_merc_list_label_main");
        BindText(noPurchasedHeroesLabel, "heroesselect_nohero");
        BindButton(backInfo, "back", viewModel.Back);
        Bind(heroes.CurrentCapacity, count => noPurchasedHeroesLabel.Owner.SetActive(count < 1));

        // Update the list while the window is open, because a hero may recover.
        BindToChangeCollection(heroes.HeroesWithActivity, _ => ListHeroes(), invokeOnStart: false);
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        ListHeroes();
    }

    private void ListHeroes()
    {
        rows.Free();
        groupLines.Free();
        heroItems.Clear();

        HeroActivity? shownGroup = null;
        foreach (IHeroWithActivity entry in heroes.HeroesWithActivity.OrderBy(GroupOf).ThenByDescending(entry => entry.Hero.Power.Value))
        {
            if (shownGroup is not null && shownGroup != GroupOf(entry)) groupLines.Take(groupLineTemplate).MoveLast();
            shownGroup = GroupOf(entry);
            heroItems.Add(Show(entry));
        }
    }

    /// <summary>
    /// Returns the group in which the list shows a hero. All selectable heroes are in one group. Heroes on a mission are in the same group
    /// as those who push their car home.
    /// </summary>
    private HeroActivity GroupOf(IHeroWithActivity entry) =>
        picker.AvailableHeroes.Contains(entry.HeroActivity) ? HeroActivity.Free
        : entry.HeroActivity == HeroActivity.OnMission ? HeroActivity.Pushing
        : entry.HeroActivity;

    private ExpeditionHeroItemView Show(IHeroWithActivity entry)
    {
        ExpeditionHeroItemView row = rows.Take(heroItemTemplate);
        row.Transform.MoveLast();
        row.Initialize(picker, expedition, entry.HeroActivity);
        if (GroupOf(entry) == HeroActivity.Free) row.SetupFreeHero(entry.Hero);
        else row.SetupHero(entry);
        return row;
    }
}
