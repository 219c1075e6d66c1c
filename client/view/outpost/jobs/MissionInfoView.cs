using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows the requirements and rewards of a mission. Here, the player chooses the crew.</summary>
public sealed class MissionInfoView : DefaultAnimatedView
{
    private readonly List<HeroPanelView> heroPanels = [];
    private readonly List<AmountView> currencyRewards = [];

    private TextLabel topLabel = null!;
    private TextLabel requirements = null!;
    private TextLabel durationLabel = null!;
    private TextLabel duration = null!;
    private TextLabel powerLabel = null!;
    private TextLabel powerRequirement = null!;
    private TextLabel carsLabel = null!;
    private TextLabel availableCars = null!;
    private SceneObject lastCarNote = null!;
    private TextLabel roleBonus = null!;
    private TextLabel guaranteedRewardsLabel = null!;
    private RoleView role = null!;
    private HeroPanelView heroPanel = null!;
    private SureRewardView[] rewards = null!;
    private SceneObject rewardHint = null!;
    private AmountView currencyReward = null!;
    private AmountView fameReward = null!;
    private AmountView factionReward = null!;
    private AdvancedButton buyCarButton = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo acceptMissionButton = null!;
    private ButtonInfo fillHeroesButton = null!;

    private IMissionInfoViewModel mission = null!;

    public IReadOnlyList<HeroPanelView> HeroPanels => heroPanels;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IMissionInfoViewModel viewModel)
    {
        base.Initialize(viewModel);
        mission = viewModel;
        BindText(topLabel, "jobsboard_squad_label_top");
        BindText(requirements, "jobsboard_squad_label_req");
        BindText(durationLabel, "jobsboard_squad_req_time");
        BindText(powerLabel, "jobsboard_squad_label_power");
        BindText(carsLabel, "jobsboard_squad_label_cars");
        BindText(roleBonus, "jobsboard_squad_label_roles");
        BindText(guaranteedRewardsLabel, "jobsboard_squad_label_reward");
        BindButton(closeButton, "close", viewModel.BackButtonPressed);
        BindButton(fillHeroesButton, "jobsboard_squad_fill", viewModel.FillHeroesButtonPressed);
        buyCarButton.Setup(viewModel.BuyCarButtonPressed, SoundManager);
        BindText(acceptMissionButton.Label, "jobsboard_squad_send");
        acceptMissionButton.Setup(
            viewModel.AcceptButtonPressed, SoundManager,
            new ButtonStateSounds(AllSounds.Play.Downtown.ExpeditionStart, AllSounds.Play.Downtown.ButtonOnclickFail));

        foreach (IRoleViewModel required in viewModel.RequireRoles) role.Clone().Initialize(required);
        foreach (IHeroPanelViewModel slot in viewModel.Heroes)
        {
            heroPanels.Add(heroPanel.Clone());
            heroPanels[^1].Initialize(slot);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        BindLocalized(
            () => duration.Text = Helper.GetTimeText(
                Helper.GetTimeSymbols(Localization), mission.DurationTime.Value, trimSecondValueIfZero: true),
            mission.DurationTime);
        Bind(mission.ItemsProgress, ShowProgress);
        Bind(mission.RewardItems, ShowItems);
        Bind(mission.CurrencyReward, ShowCurrencies);
        Bind(mission.FameReward, points => fameReward.Show(points));
        BindWithoutArgument(mission.FactionReward, ShowFactionReward);
        BindWithoutArgument(mission.Faction, ShowFactionReward);
        BindWithoutArgument(mission.CurrentPower, ShowRequirements);
        BindWithoutArgument(mission.ShownPower, ShowRequirements);
        BindWithoutArgument(mission.RequirePower, ShowRequirements);
        BindWithoutArgument(mission.AvailableCars, ShowRequirements);
        BindToChangeCollection(mission.AllCars, _ => ShowRequirements());
        Bind(mission.IsCanFillHeroes, canFill =>
        {
            fillHeroesButton.ObjectActive(canFill);
            acceptMissionButton.ObjectActive(!canFill);
        });
    }

    private void ShowRequirements()
    {
        decimal power = mission.CurrentPower.Value;
        decimal needed = mission.RequirePower.Value;
        int cars = mission.AvailableCars.Value;
        powerRequirement.Text = $"{mission.ShownPower.Value:0}/{needed:0}".Color(power >= needed ? UIColors.Green : UIColors.Red);
        availableCars.Text = $"{cars}".Color(cars < 1 ? UIColors.Red : UIColors.Green) + $"/{mission.AllCars.Count}";
        lastCarNote.SetActive(cars == 1);
        acceptMissionButton.SetInteractable(power >= needed && cars > 0);
    }

    /// <summary>
    /// Shows the progress of each step of the reward. The steps are completed one after another as the total progress grows.
    /// </summary>
    private void ShowProgress(float progress)
    {
        int kept = rewards.Length - MissionCrew.ItemsLost(progress);
        foreach ((int step, SureRewardView reward) in rewards.Index())
        {
            float done = Math.Clamp(progress * rewards.Length - step, 0, 1);
            reward.SetProgress(done, isReached: step < kept, hasBegun: progress > 0);
        }

        rewardHint.SetActive(progress == 0);
    }

    private void ShowItems(IReadOnlyList<ICellContentBaseViewModel> items)
    {
        foreach ((int step, SureRewardView reward) in rewards.Index()) reward.Show(items.ElementAtOrDefault(step));
    }

    private void ShowCurrencies(IReadOnlyList<ICurrencyInfo> amounts)
    {
        currencyRewards.DestroyAll();
        foreach (ICurrencyInfo money in amounts)
        {
            AmountView amount = currencyReward.Clone();
            amount.Transform.SiblingIndex = currencyRewards.Count;
            amount.Show(money.Type.LowerName(), money.Amount);
            currencyRewards.Add(amount);
        }
    }

    private void ShowFactionReward()
    {
        if (mission.Faction.Value is { } faction) factionReward.Show(faction, mission.FactionReward.Value);
    }
}
