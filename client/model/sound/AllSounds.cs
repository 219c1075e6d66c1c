namespace Brassfold.Common.Model.Sound;

/// <summary>
/// The names of the sound events, except for names that are composed at run time, such as those of attacks. The file
/// content/sound/events.txt defines how all events sound.
/// </summary>
public static class AllSounds
{
    public static class Play
    {
        public const string MusicCombat = "play_music_combat";
        public const string MusicVictory = "play_music_victory";
        public const string MusicDefeat = "play_music_defeat";
        public const string MusicExpedition = "play_music_expedition";
        public const string MusicDowntown = "play_music_downtown";
        public const string Coins = "play_coins";
        public const string Step = "play_step";
        public const string FilmStart = "play_film_start";
        public const string FilmLoopProjector = "play_film_loop_projector";
        public const string FilmEnd = "play_film_end";

        public static class Car
        {
            public const string ExpeditionBrake = "play_car_expedition_brake";
            public const string ExpeditionRevs = "play_car_expedition_revs";
            public const string ExpeditionStop = "play_car_expedition_stop";
            public const string ExpeditionAmbush = "play_car_expedition_ambush";
        }

        public static class CarLoop
        {
            public const string ExpeditionIdle = "play_car_loop_expedition_idle";
            public const string ExpeditionDrive = "play_car_loop_expedition_drive";
        }

        public static class Combatvfx
        {
            public const string CombatHitMiss = "play_combat_hit_miss";
            public const string CombatHitTaken = "play_combat_hit_taken";
            public const string FxWardTriggered = "play_combat_fx_ward_triggered";
        }

        public static class Downtown
        {
            public const string BarHiring = "play_downtown_bar_hiring";
            public const string BarLevelup = "play_downtown_bar_levelup";
            public const string BarPromote = "play_downtown_bar_promote";
            public const string BarRerollGood = "play_downtown_bar_reroll_good";
            public const string BarRerollStandart = "play_downtown_bar_reroll_standart";
            public const string BuildingEnter = "play_downtown_building_enter";
            public const string BuildingUpgrade = "play_downtown_building_upgrade";
            public const string ButtonOnclickFail = "play_downtown_button_onclick_fail";
            public const string ButtonOnclickSuccess = "play_downtown_button_onclick_success";
            public const string CarBuy = "play_downtown_car_buy";
            public const string ExpeditionAmbush = "play_downtown_expedition_ambush";
            public const string ExpeditionCharassign = "play_downtown_expedition_charassign";
            public const string ExpeditionGatherloot = "play_downtown_expedition_gatherloot";
            public const string HospitalHeal = "play_downtown_hospital_heal";
            public const string ManorChange = "play_downtown_manor_change";
            public const string ManorHiring = "play_downtown_manor_hiring";
            public const string TabOnclickSuccess = "play_downtown_tab_onclick_success";
            public const string WarehouseDissasemblemany = "play_downtown_warehouse_dissasemblemany";
            public const string WarehouseDissasembleone = "play_downtown_warehouse_dissasembleone";
            public const string WorkshopCraftcomplete = "play_downtown_workshop_craftcomplete";
            public const string ExpeditionStart = "play_downtown_expedition_start";
        }
    }

    public static class Stop
    {
        public const string CarLoop = "stop_car_loop";
        public const string FilmLoop = "stop_film_loop";
        public const string Musiccombat = "stop_music_combat";
        public const string Musicexpedition = "stop_music_expedition";
        public const string Musicdowntown = "stop_music_downtown";
    }
}
