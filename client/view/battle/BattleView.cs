using Brassfold.Cinderlot.View.Battle.StepQueue;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// The battlefield. A loading screen covers it until all creatures have been drawn once, because this first frame takes a moment.
/// </summary>
public sealed class BattleView : DefaultView
{
    private Canvas loading = null!;
    private HeroesSquadView heroesSquad = null!;
    private MonsterSquadView monsterSquad = null!;
    private PortraitsQueueView turnOrder = null!;
    private CombatSpeedView speedUp = null!;
    private SkillsPanelView skillsPanel = null!;
    private CharInfoView charInfo = null!;
    private IBattleViewModel viewModel = null!;
    private bool isReady;

    public HeroesSquadView HeroesSquad => heroesSquad;

    public MonsterSquadView MonsterSquad => monsterSquad;

    public IEnumerable<IFighterView> Fighters => [.. heroesSquad.FightHeroViews, .. monsterSquad.FightMonsterViews];

    public PortraitsQueueView TurnOrder => turnOrder;

    public CombatSpeedView SpeedUp => speedUp;

    public SkillsPanelView SkillsPanel => skillsPanel;

    public CharInfoView CharInfo => charInfo;

    [Inject]
    public void Initialize(IBattleViewModel viewModel)
    {
        base.Initialize(viewModel);
        this.viewModel = viewModel;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Bind(viewModel.IsBattleInitialized, SetReady);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!isReady || !loading.Enabled) return;

        loading.Enabled = false;
        monsterSquad.Enter();
    }

    private void SetReady(bool value)
    {
        isReady = value;
        if (!value) loading.Enabled = true;
    }
}
