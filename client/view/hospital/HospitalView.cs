using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.ViewModel.Hospital;

namespace Brassfold.Cinderlot.View.Hospital;

/// <summary>Lists the heroes who must recover, and offers to heal them immediately.</summary>
public sealed class HospitalView : DefaultAnimatedView
{
    private readonly OrderedDictionary<ulong, HospitalHeroItemView> deadHeroItemViews = [];

    private TextLabel titleText = null!;
    private TextLabel noOneHeroLabel = null!;
    private SceneObject quietWard = null!;
    private SceneObject quietFooter = null!;
    private SceneObject payingFooter = null!;
    private HospitalHeroItemView heroItemPrefab = null!;
    private CurrencyView hardView = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo quietBackButtonInfo = null!;
    private ButtonInfo healAllButtonInfo = null!;
    private PriceItemView healAllPrice = null!;
    private IHospitalViewModel hospitalViewModel = null!;

    /// <summary>The rows, from top to bottom.</summary>
    public IReadOnlyCollection<HospitalHeroItemView> DeadHeroItemViews => deadHeroItemViews.Values;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IHospitalViewModel viewModel)
    {
        base.Initialize(viewModel);
        hospitalViewModel = viewModel;
        BindText(titleText, "hospital_label");
        BindText(noOneHeroLabel, "hospital_nohero");
        hardView.Initialize(viewModel.CurrencyViewModel);
        healAllPrice.Initialize(viewModel.HealAllPriceViewModel);
        BindButton(backButtonInfo, "back", viewModel.Back);
        BindButton(quietBackButtonInfo, "back", viewModel.Back);
        BindButton(healAllButtonInfo, "hospital_heal_all", viewModel.HealAll);
        Bind(viewModel.CanHealAll, ShowFooter);
        BindItems(viewModel.Heroes, Add, Remove);
        BindToChangeCollection(viewModel.Heroes, patients => quietWard.SetActive(patients.Count < 1));
    }

    private void ShowFooter(bool canHealAll)
    {
        payingFooter.SetActive(canHealAll);
        quietFooter.SetActive(!canHealAll);
    }

    private void Add(IHospitalHeroViewModel patient) =>
        deadHeroItemViews.Add(patient.Hero.Id, heroItemPrefab.Clone(card => card.SetupDeadHero(hospitalViewModel, patient)));

    private void Remove(IHospitalHeroViewModel patient)
    {
        if (deadHeroItemViews.Remove(patient.Hero.Id, out HospitalHeroItemView? card)) card.Leave();
    }
}
