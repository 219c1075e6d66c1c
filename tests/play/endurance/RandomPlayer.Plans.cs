using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

// This part contains actions that need several clicks in the right order and would rarely happen at random.
internal sealed partial class RandomPlayer
{
    private const int Seats = 4;
    private const double QueueTime = 10;

    private static readonly string[] SendButtons = ["expedition_goto_locations", "arena_fight_button_label", "jobsboard_squad_send"];

    /// <summary>Drives to a random object on the map, which can also be the exit to the town.</summary>
    private void Drive()
    {
        WaitUntilReady();
        if (reactions.RequiresReaction || game.Window is not IStayOnMapState || !game.Get<IMapViewModel>().InputEnable.Value) return;

        ILocationViewModel location = game.Get<IMapViewModel>().CurrentLocation;
        Int2[] goals =
        [
            .. location.Monsters.Where(monster => !monster.IsHidden).Select(monster => monster.Position),
            .. location.Quests.Select(marker => marker.Position),
            location.DrawParams.RecallChipPosition,
        ];
        try
        {
            new CarDriver(ui).DriveTo(goals[random.Next(goals.Length)]);
        }
        catch (StuckException) when (reactions.RequiresReaction)
        {
            // Ignored, because a tutorial or another window has appeared in front of the map.
        }
    }

    /// <summary>Selects heroes. Then sends them on a mission or into the arena, or opens the list of locations for a trip.</summary>
    private void SendSquad()
    {
        WaitUntilReady();
        if (reactions.RequiresReaction) return;

        try
        {
            for (int seat = 0; seat < Seats && ui.Sees("expedition_choose_merc"); seat++)
            {
                ui.Press("expedition_choose_merc");
                ExpeditionHeroItemView[] heroes = [.. ui.See<ExpeditionHeroItemView>().Where(hero => hero.IsInReach())];
                if (heroes.Length > 0) ui.Press(heroes[random.Next(heroes.Length)]);
            }

            if (Array.Find(SendButtons, ui.Sees) is { } button) ui.Press(button);
            if (game.Window is IBattleQueueState) Pass(QueueTime);
        }
        catch (StuckException)
        {
            // Ignored, because the squad may be too weak for a mission, or a tutorial or another window may cover the button.
        }
    }
}
