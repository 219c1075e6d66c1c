using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// A row in the tavern's list of heroes. For a free hero, it shows the equipped items, and a click opens the window about the hero. For a
/// busy hero, a click asks the player whether he wants to open the screen where the hero is.
/// </summary>
public sealed class BarHeroItemView : HeroItemView
{
    private SceneObject equipmentsPanel = null!;
    private BarHeroItemEquipCellView[] equipmentCells = [];
    private BarHeroItemEquipCellView[] talismanCells = [];
    private AdvancedButton buttonDeleteHero = null!;

    [SetByCode]
    private ITavernViewModel tavernViewModel = null!;

    [SetByCode]
    private Action onPowerChanged = null!;

    public void Initialize(ITavernViewModel tavernViewModel, Action onPowerChanged)
    {
        this.tavernViewModel = tavernViewModel;
        this.onPowerChanged = onPowerChanged;
    }

    public override void DefaultSetup(IHero hero)
    {
        base.DefaultSetup(hero);
        BindWithoutArgument(hero.Power, onPowerChanged);
    }

    /// <summary>Removes the bindings to the hero and hides the row, so that it can be reused.</summary>
    public void Release()
    {
        Unbind();
        Owner.SetActive(false);
    }

    protected override void OnSetupFreeHero(IHero hero)
    {
        equipmentsPanel.SetActive(true);
        buttonDeleteHero.Setup(() => tavernViewModel.DismissHero(hero), SoundManager);
        ButtonAdvanced.Setup(Open, SoundManager);
        Bind(tavernViewModel.DismissHeroActive, buttonDeleteHero.ObjectActive);
        Bind(hero.DismissInProgress, isLeaving => ButtonAdvanced.Interactable = !isLeaving);

        BindToAddItem(hero.Equipment, _ => ShowEquipment(), takeCurrentItems: false);
        BindToRemoveItem(hero.Equipment, _ => ShowEquipment());
        BindToAddItem(hero.Talismans, _ => ShowTalismans(), takeCurrentItems: false);
        BindToRemoveItem(hero.Talismans, _ => ShowTalismans());
        BindWithoutArgument(hero.TalismanCount, ShowTalismans);
        BindWithoutArgument(tavernViewModel.OnChangeInventory, ShowTalismans, invokeOnStart: false);
        BindWithoutArgument(tavernViewModel.OnChangeInventory, ShowEquipment);

        void Open()
        {
            tavernViewModel.SetCurrentHero(hero);
            tavernViewModel.ShowHeroInfo();
        }
    }

    protected override void OnSetupPushCarHero() => SetupBusy(tavernViewModel.PushCarHeroPressed);

    protected override void OnSetupWaitForUnloadHero() => SetupBusy(tavernViewModel.WaitForUnloadHeroPressed);

    protected override void OnSetupOnMissionHero() => SetupBusy(tavernViewModel.OnMissionHeroPressed);

    protected override void OnSetupDeadHero() => SetupBusy(tavernViewModel.OnHospitalHeroPressed);

    private void SetupBusy(Action follow)
    {
        SetBusy(false); // the player selects no hero in this list, so busy heroes are not grey
        equipmentsPanel.SetActive(false);
        ButtonAdvanced.Setup(follow, SoundManager);
        ButtonAdvanced.Interactable = true;
    }

    private void ShowEquipment()
    {
        for (int slot = 0; slot < equipmentCells.Length; slot++)
        {
            if (CurrentHero.Equipment.TryGetValue(slot, out var item)) equipmentCells[slot].Set(item);
            else ShowEmptySlot(equipmentCells[slot], slot, isTalisman: false);
        }
    }

    private void ShowTalismans()
    {
        for (int slot = 0; slot < talismanCells.Length; slot++)
        {
            talismanCells[slot].Owner.SetActive(slot < CurrentHero.TalismanCount.Value);
            if (CurrentHero.Talismans.TryGetValue(slot, out var item)) talismanCells[slot].Set(item);
            else ShowEmptySlot(talismanCells[slot], slot, isTalisman: true);
        }
    }

    private void ShowEmptySlot(BarHeroItemEquipCellView cell, int slot, bool isTalisman)
    {
        EquipmentSlotEnum kind = isTalisman ? EquipmentSlotEnum.Talisman : EquipmentSlots.OfHero[slot];
        if (tavernViewModel.IsHeroCanEquipAny(CurrentHero, slot, isTalisman)) cell.SetPlus();
        else cell.SetEmpty(HeroSlotImages.Get(kind, CurrentHero.ClassWeapon));
    }
}
