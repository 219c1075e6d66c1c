using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Hospital;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play;

// Hires, heals, trains and equips heroes.
internal abstract partial class AutoPlayer
{
    protected void Hire()
    {
        int heroes = Game.Get<IHeroesContainer>().HeroesWithActivity.Count;
        Visit<IBarBuildingViewModel>(() =>
        {
            // If the tutorial has already hired a hero, the player hires no second one.
            if (Game.Get<IHeroesContainer>().HeroesWithActivity.Count == heroes) HireFirst();
            Diary.RecordAction(PlayerAction.Hire);
        });
    }

    private void HireFirst()
    {
        // The tutorial may have already opened the list of recruits.
        if (Game.Window is TavernEntryState) Press("hire");
        Press(Ui.See<RecruitView>()[0].ActionButtonRect);
        Press(Ui.See<HirePopupView>().Single().SoftPaymentOptionBuyButtonInfo.RectTransform);
    }

    protected void ImproveHeroes()
    {
        UnloadCar();
        if (IsOpen<IHospitalBuildingViewModel>() && Game.Get<IHospitalViewModel>().Heroes.Count > 0)
            Visit<IHospitalBuildingViewModel>(Heal);
        Visit<IBarBuildingViewModel>(() =>
        {
            IHero[] squad = [.. FreeHeroes.DistinctBy(hero => hero.Role.Value).Take(Seats)];
            if (squad.Any(IsLimitedByTavern)) UpgradeTavern();
            foreach (IHero hero in squad) TrainAndEquip(hero, share: Game.Balance(CurrencyEnum.Exp) / (squad.Length - squad.IndexOf(hero)));
        });
    }

    /// <summary>Pays for the immediate healing of one hero if possible, and waits until the others are healed.</summary>
    protected void Heal()
    {
        IHospitalViewModel ward = Game.Get<IHospitalViewModel>();

        // The clock moves forward by ClickTime after each click. A patient with less time left would already be healed when the player
        // confirms the price.
        bool hasTime = ward.Heroes.All(patient => patient.Timer.TimeLeft > ClickTime);
        if (hasTime && ward.Heroes is [var first, ..] && CanPay(first.RevivePrice, "healing") && Ui.Sees("hospital_heal_merc"))
        {
            Press("hospital_heal_merc");
            if (Game.Window is DialogueWithPriceState) Press(Game.Get<IDialogueWithPriceViewModel>().AcceptButtonText.Value);
        }

        if (ward.Heroes.Count > 0) Wait(ward.Heroes.Max(patient => patient.Timer.TimeLeft) + ClickTime);
        Require(ward.Heroes.Count == 0, "Healed heroes are still in the hospital");
        Diary.RecordAction(PlayerAction.Heal);
    }

    protected bool IsLimitedByTavern(IHero hero) => hero.Level.Value >= Game.Get<ITavernUpgradeViewModel>().CurrentMaxHeroLevel.Value;

    protected void UpgradeTavern()
    {
        // The button has this text only while the tavern can be upgraded.
        if (!Ui.Sees("bar_upgrade_button")) return;

        Press("bar_upgrade_button");
        if (CanPay(Game.Get<ITavernUpgradeViewModel>().UpgradeCost, "the tavern")) Press("general_button_upgrade");
        BackTo<TavernEntryState>();
    }

    protected void TrainAndEquip(IHero hero, int share)
    {
        Press(NameOf(hero, Ui.See<BarHeroItemView>().Single(row => row.CurrentHero == hero)), hero.Name);
        IHeroInfoViewModel sheet = Game.Get<IHeroInfoViewModel>();
        BackTo<IHeroInfoDialogState>();

        Train(hero, sheet, keep: Game.Balance(CurrencyEnum.Exp) - share);
        for (int pieces = 0; pieces < 10 && Array.Find(Ui.See<HeroEquipmentCell>(), cell => cell.HasChoice) is { } slot; pieces++)
            EquipBest(slot);
        BackTo<TavernEntryState>();
    }

    protected static TextLabel NameOf(IHero hero, Component row) =>
        row.GetAllInChildren<TextLabel>().First(label => label.Text == hero.Name);

    protected void EquipBest(HeroEquipmentCell slot)
    {
        Press(slot);
        if (Game.Get<IEquipmentSelectViewModel>().HasBetter()) Press("tavern_equipmentselect_button_equipbest");
        Diary.RecordAction(PlayerAction.Equip);
        BackTo<IHeroInfoDialogState>();
    }

    protected void Train(IHero hero, IHeroInfoViewModel sheet, int keep)
    {
        while (Game.Balance(CurrencyEnum.Exp) > keep)
        {
            if (IsLimitedByTavern(hero))
            {
                Diary.RecordShortage("a bigger tavern");
                return;
            }

            if (sheet.MasterLevelUpgradeRequired.Value)
            {
                if (TryPromotion(sheet)) continue;
                return;
            }

            if (!CanPay(sheet.UpgradeHeroPriceViewModel, "training")) return;

            Press("hero_train", Ui.See<HeroInfoView>().Single());
            Diary.RecordAction(PlayerAction.Train);
        }
    }

    protected bool TryPromotion(IHeroInfoViewModel sheet)
    {
        Press("promote", Ui.See<HeroInfoView>().Single());
        if (CanPay(Game.Get<IPromoteHeroViewModel>().PromoteHeroDataViewModels[0].UpgradePrice, "a promotion"))
        {
            // The hero's ID determines which promotion the player selects, so that heroes of the same class can get different promotions.
            PromoteHeroDataItemView[] trades = Ui.See<PromoteHeroDataItemView>();
            Press("promote", trades[(int)(sheet.CurrentHero.Value!.Id % (ulong)trades.Length)]);
        }

        BackTo<IHeroInfoDialogState>();
        return !sheet.MasterLevelUpgradeRequired.Value;
    }
}
