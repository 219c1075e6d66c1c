using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

// Actions that need several clicks in the right order, which would rarely happen at random.
internal sealed partial class Wanderer
{
    private const int Seats = 4;
    private const double LongestQueue = 10;

    private static readonly string[] Orders = ["expedition_goto_locations", "arena_fight_button_label", "jobsboard_squad_send"];

    /// <summary>Drives to a random object on the map, which can also be the way home.</summary>
    private void Drive()
    {
        Rest();
        if (habits.IsAsked || game.Window is not IStayOnMapState || !game.Get<IMapViewModel>().InputEnable.Value) return;

        ILocationViewModel land = game.Get<IMapViewModel>().CurrentLocation;
        Int2[] goals =
        [
            .. land.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position),
            .. land.Quests.Select(mark => mark.Position),
            land.DrawParams.RecallChipPosition,
        ];
        try
        {
            new Driver(hand).DriveTo(goals[dice.Next(goals.Length)]);
        }
        catch (StuckException) when (habits.IsAsked)
        {
            // A tutorial or a dialogue has begun in the meantime.
        }
    }

    /// <summary>Selects heroes for a trip, a job or the arena, and sends them off.</summary>
    private void SendSquad()
    {
        Rest();
        if (habits.IsAsked) return;

        try
        {
            for (int seat = 0; seat < Seats && hand.Sees("expedition_choose_merc"); seat++)
            {
                hand.Press("expedition_choose_merc");
                ExpeditionHeroItemView[] heroes = [.. hand.See<ExpeditionHeroItemView>().Where(hero => hero.IsInReach())];
                if (heroes.Length > 0) hand.Press(heroes[dice.Next(heroes.Length)]);
            }

            if (Array.Find(Orders, hand.Sees) is { } order) hand.Press(order);
            if (game.Window is IBattleQueueState) Pass(LongestQueue);
        }
        catch (StuckException)
        {
            // A tutorial or another window has appeared in front of the button.
        }
    }
}
