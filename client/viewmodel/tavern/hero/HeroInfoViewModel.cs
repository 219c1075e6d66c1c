using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <inheritdoc cref="IHeroInfoViewModel"/>
public sealed partial class HeroInfoViewModel : NestedStateMachineViewModel<IHeroInfoDialogState>, IHeroInfoViewModel, ISoundEventSource
{
    private readonly INestedStateMachine windows;
    private readonly ITavernModel tavern;
    private readonly ITacticsModel tactics;
    private readonly IHeroInfoModel heroInfo;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ILocalization localization;
    private readonly ISoundManagerReceiver sounds;
    private readonly PriceItemViewModel upgradePrice;
    private readonly ButtonViewModel upgradeButton = new();
    private readonly ModelItem<bool> isLimitLevelReached = new(false);
    private readonly ModelItem<bool> isCanPayOrMaxReached = new(false);

    public HeroInfoViewModel(
        INestedStateMachine windows, ITavernModel tavern, ITacticsModel tactics, IHeroInfoModel heroInfo, IWarehouseModel warehouse,
        IToastNotificationsViewModelInternal toasts, IPlayerCurrenciesViewModel currencies, IPriceItemViewModelFactory prices,
        ILocalization localization, ISoundManagerReceiver sounds)
        : base(windows)
    {
        this.windows = windows;
        this.tavern = tavern;
        this.tactics = tactics;
        this.heroInfo = heroInfo;
        this.toasts = toasts;
        this.localization = localization;
        this.sounds = sounds;
        upgradePrice = Own(prices.GetPriceItemViewModel());
        EquipmentCells = [.. EquipmentSlots.OfHero.Select(CreateCell)];
        TalismanCells = [.. HeroSlots.Talismans.Select(CreateCell)];

        BindWithoutArgument(currencies.Currencies[CurrencyEnum.Exp], ShowExperience, invokeOnStart: false);
        BindWithoutArgument(localization.Language, ShowExperience);
        Bind(tavern.CurrentHero, ShowHero);
        OnUnbind(heroBindings.Dispose);

        BindWithoutArgument(upgradePrice.CanPayPrice, UpdateCanPay);
        BindWithoutArgument(promotionRequired, UpdateCanPay);
        upgradeButton.BindBoolNormal(isCanPayOrMaxReached);
        upgradeButton.BindBoolInversed(
            heroInfo.GeneratingDataToPromoteHeroDialogInProcess, tavern.IsLevelUpHeroInProgress, isMaxLevel, isLimitLevelReached);
        OnUnbind(upgradeButton.Unbind);

        void ShowExperience() => experience.Set(UITextHelper.NumberFormatter.Format(currencies.Currencies[CurrencyEnum.Exp].Value));

        HeroEquipmentCellViewModel CreateCell(EquipmentSlotEnum slot, int index) =>
            Own(new HeroEquipmentCellViewModel(tavern, warehouse, toasts, windows, index, slot));
    }

    public event Action? OnLevelUpgraded;

    public Action? UpdateHeroEquip
    {
        get => tavern.UpdateHeroEquip;
        set => tavern.UpdateHeroEquip = value;
    }

    public IReadOnlyList<IHeroEquipmentCellViewModel> EquipmentCells { get; }
    public IReadOnlyList<IHeroEquipmentCellViewModel> TalismanCells { get; }
    public IReadOnlyModelItem<IHero?> CurrentHero => tavern.CurrentHero;
    public IPriceItemViewModel UpgradeHeroPriceViewModel => upgradePrice;
    public IButtonViewModel UpgradeButtonViewModel => upgradeButton;

    public void OpenHeroStatsInfo() => windows.Event(HeroInfoDialogState.GoToHeroStats);

    public void Leave() => heroInfo.Leave();

    public void ShowTactics()
    {
        if (CurrentHero.Value is not { } hero) return;

        tactics.SetCurrentTactic(hero.Class.Value, hero.SelectedTacticId);
        windows.Event(HeroInfoDialogState.GoTactics);
    }

    public void ShowSkillInfo(int index)
    {
        if (CurrentHero.Value is not { } hero) return;

        IReadOnlyList<Skill> skills = hero.Skills.Value;
        Skill skill = skills.ElementAtOrDefault(index) ?? throw new InvalidOperationException(
            $"[HeroInfoViewModel.ShowSkillInfo] current index of skill > currentHero.Skills.Value.Count: {index} > {skills.Count}");
        heroInfo.SetCurrentCreatureSkillInfo(skill, hero);
        heroInfo.ShowSkillInfoWindow();
    }

    public void UpgradeHeroSucess()
    {
        if (!upgradeButton.IsInteractive.Value || CurrentHero.Value is not { } hero) return;

        if (promotionRequired)
        {
            heroInfo.GenerateDataToPromoteHeroDialog(hero.Id);
            sounds.RaiseEvent(this, AllSounds.Play.Downtown.ButtonOnclickSuccess);
        }
        else
        {
            OnLevelUpgraded?.Invoke();
            tavern.LevelUpHero();
            sounds.RaiseEvent(this, AllSounds.Play.Downtown.BarLevelup);
        }
    }

    public void UpgradeHeroFailed()
    {
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ButtonOnclickFail);
        if (tavern.IsLevelUpHeroInProgress.Value) return;

        if (isMaxLevel) toasts.AddNotStackableToast("general_character_max_level", this);
        else if (!isCanPayOrMaxReached) toasts.AddNotStackableToast("general_text_no_experience", this);
        else if (isLimitLevelReached) toasts.AddNotStackableToast("bar_charinfo_text_lowbar", this);
    }

    private void UpdateCanPay() => isCanPayOrMaxReached.Set(promotionRequired || upgradePrice.CanPayPrice.Value);
}
