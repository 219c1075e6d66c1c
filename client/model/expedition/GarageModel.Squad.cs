/*
 * Collects the heroes for the next expedition and sends them off. OpenChoosePanel opens the
 * selection for one slot, SetHero and RemoveHero change the slots, and GoOnMap sends the squad
 * with the selected car.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Expedition;

// This part manages the squad for the next expedition.
public sealed partial class GarageModel
{
    public const int HeroesCount = Squads.Size;

    private readonly SquadSlots slots = new(HeroesCount);

    public IReadOnlyList<IReadOnlyModelItem<IHero?>> HeroesForReserve => slots;
    public int SelectedHeroPanelIndex { get; private set; }
    public HeroActivity[] AvailableHeroes { get; } = [HeroActivity.Free];
    public string ReservedKey => "expedition_merc_list_incar";
    public string AlreadyReservedKey => "expedition_merc_list_text_incar";

    public void OpenChoosePanel(int index)
    {
        // The panel gets its context, and the index of the slot is stored, before the event opens
        // the window, so that the window finds both.
        selectHeroesPanel.HeroesPanelContextInternal.Set(this);
        SelectedHeroPanelIndex = index;
        windows.Event(ExpeditionEntryState.OpenHeroSelection);
    }

    public void SetHero(int index, IHero hero) => slots.Set(index, hero);

    public void RemoveHero(int index) => slots.RemoveAt(index);

    public void ClearHeroes() => slots.Clear();

    public void GoOnMap(Location location)
    {
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ExpeditionStart);
        // The ids are collected into a new list before ClearHeroes empties the slots. In the
        // opposite order, the squad would be sent without heroes.
        client.Session.GoOnMap(location.Key, SelectedExpeditionCarIndex, [.. slots.Heroes.Select(hero => hero.Id)]);
        ClearHeroes();
    }

    /// <summary>Saves a first squad, so that a new player finds his heroes already selected for the next expedition.</summary>
    private void SaveFirstSquad() => PlayerPrefsWrapper.SaveSquadExpedition(
        [.. allCars.Select(car => car.ReservedHeroes).FirstOrDefault(crew => crew.Any()) ?? tavern.FreeHeroes]);
}
