/*
 * Holds the hero slots for the next arena battle and starts that battle. The selection panel works
 * on this model through its context and fills the slots one at a time. StartBattle leaves for the
 * battle at once, while StartBattleAsync pays the entry price and sends the squad to the server.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Arena;

// This part manages the squad for the next arena battle. Its heroes are not reserved, so they can be on a mission at the same time.
public sealed partial class ArenaModel
{
    public const int HeroesCount = Squads.Size;

    private readonly SquadSlots slots = new(HeroesCount);

    public IReadOnlyList<IReadOnlyModelItem<IHero?>> HeroesForReserve => slots;
    public int SelectedHeroPanelIndex { get; private set; }
    public string ReservedKey => "arena_merc_list_reserved";
    public string AlreadyReservedKey => "arena_merc_list_text_reserved";

    public HeroActivity[] AvailableHeroes { get; } =
        [HeroActivity.Free, HeroActivity.OnMission, HeroActivity.Pushing, HeroActivity.WaitForUnload];

    public void SetHero(int index, IHero hero) => slots.Set(index, hero);

    public void RemoveHero(int index) => slots.RemoveAt(index);

    public void ClearHeroes() => slots.Clear();

    public void ReplaceHeroes(Func<ulong, IHero?> findHero) => slots.Replace(findHero);

    public void OpenChoosePanel(int index)
    {
        // The index is stored before the window opens, so that the panel finds the slot it has to
        // fill.
        SelectedHeroPanelIndex = index;
        selectHeroesPanel.HeroesPanelContextInternal.Set(this);
        windows.Event(ArenaEntryState.OpenHeroSelection);
    }

    public void StartBattle()
    {
        places.Event(ArenaState.ToBattle);
        StartBattleAsync().ContinueWithCallbacks(null, failure => exceptionHolder.LoseConnection(failure, places));
    }

    /// <summary>
    /// Because the method is async, a missing or unaffordable price ends up in the task, and
    /// StartBattle passes it to LoseConnection instead of its caller.
    /// </summary>
    private async Task StartBattleAsync()
    {
        if (entryPrice.Value is not { } price || !wallet.CanPay(price))
            throw new InvalidOperationException($"Not enough {ResourceEnum.ArenaInterst} resource");

        IHero[] squad = slots.Heroes;
        long spendId = wallet.Spend(new Payment(price, Spendings.Arena.Entry));
        // Ids and tactics come from the same array, so both sequences keep the same hero order.
        await client.Session.StartPvpBattle(
            squad.Select(hero => hero.Id), squad.Select(tactics.GetTactic), squad.Sum(hero => hero.Power.Value), spendId);
    }
}
