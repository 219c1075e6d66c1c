using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Arena;

// The squad, and sending it into a battle. It only points at heroes: one may fight here while he is on a mission.
public sealed partial class ArenaModel
{
    public const int HeroesCount = 4;

    private readonly ModelItem<IHero?>[] slots = [.. Enumerable.Range(0, HeroesCount).Select(_ => new ModelItem<IHero?>(null))];

    public IReadOnlyList<IReadOnlyModelItem<IHero?>> HeroesForReserve => slots;
    public int SelectedHeroPanelIndex { get; private set; }
    public string ReservedKey => "arena_merc_list_reserved";
    public string AlreadyReservedKey => "arena_merc_list_text_reserved";

    public HeroActivity[] AvailableHeroes { get; } =
        [HeroActivity.Free, HeroActivity.OnMission, HeroActivity.Pushing, HeroActivity.WaitForUnload];

    public void SetHero(int index, IHero hero)
    {
        if (slots.Any(slot => slot.Value?.Id == hero.Id)) Log.Error("Can't choose a hero twice");
        else slots[index].Set(hero);
    }

    public void RemoveHero(int index) => slots[index].Set(null);

    public void ClearHeroes() => ReplaceHeroes(_ => null);

    public void ReplaceHeroes(Func<ulong, IHero?> findHero)
    {
        foreach (ModelItem<IHero?> slot in slots)
        {
            if (slot.Value is { } hero) slot.Set(findHero(hero.Id));
        }
    }

    public void OpenChoosePanel(int index)
    {
        SelectedHeroPanelIndex = index;
        selectHeroesPanel.HeroesPanelContextInternal.Set(this);
        nestedStateMachine.Event(ArenaEntryState.OpenHeroSelection);
    }

    public void StartBattle()
    {
        stateMachine.Event(ArenaState.ToBattle);
        StartBattleAsync().ContinueWithCallbacks(null, failure => exceptionHolder.LoseConnection(failure, stateMachine));
    }

    private async Task StartBattleAsync()
    {
        if (entryPrice.Value is not { } price || !wallet.CanPay(price))
            throw new InvalidOperationException($"Not enough {ResourceEnum.ArenaInterst} resource");

        IHero[] squad = [.. slots.Select(slot => slot.Value).OfType<IHero>()];
        long spendId = wallet.Spend(new Payment(price, Spendings.Arena.Entry));
        await client.Session.StartPvpBattle(
            squad.Select(hero => hero.Id), squad.Select(tactics.GetTactic), squad.Sum(hero => hero.Power.Value), spendId);
    }
}
