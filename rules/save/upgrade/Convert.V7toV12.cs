namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Convert
{
    /// <summary>
    /// Moves the contents of the manor's buildings to the player's resources and adds the maximum number of arena tickets.
    /// </summary>
    public static Save.V8.Player V7toV8(Save.V7.Player player, IStuff stuff) => new Migration(7)
        .Drop<Save.V8.Player>("BattleProcessor")
        .Fill<Save.V7.Player, Save.V8.Player>("Resources", (old, next) =>
        {
            next.Resources.Add((old.Manor?.Buildings ?? []).Select(building => new Save.V8.ResourceItem(building.Type, building.Count)));
            next.Resources.Add(new Save.V8.ResourceItem((int)ResourceEnum.ArenaInterst, stuff.GlobalVariables.Arena.ArenaAttentionMax));
        })
        .Migrate<Save.V8.Player>(player);

    /// <summary>Changes battles so that heroes and monsters have the same message type, and adds the type of the battle.</summary>
    public static Save.V9.Player V8toV9(Save.V8.Player player) => new Migration(8)
        .Fill<Save.V8.Player, Save.V9.Player>("PvpEnergyLastUpdate", (old, next) => next.PvpEnergyLastUpdate = old.PvpEnergyTimer)
        .Fill<Save.V4.BattleProcessor, Save.V9.BattleProcessor>(
            "BattleState", (old, next) => next.BattleState = (int)(old.InBattle ? BattleStateEnum.Map : BattleStateEnum.None))
        .Fill<object, Save.V9.FightCreature>("IsMonster", (old, next) => next.IsMonster = old is Save.V4.FightCreatureMonster)
        .Migrate<Save.V9.Player>(player);

    /// <summary>Replaces the time of the manor's next production by the time of the last one.</summary>
    public static Save.V10.Player V9toV10(Save.V9.Player player, IStuff stuff) => new Migration(9)
        .Fill<Save.V8.Manor, Save.V10.Manor>("DeliveryTimer", (old, next) =>
        {
            TimeSpan period = TimeSpan.FromMilliseconds((long)Math.Round(stuff.GlobalVariables.Baracks.BaseTeakTime * 1000d));
            next.DeliveryTimer = new Save.V8.Timer(SavedTime.At(old.NextUpdate - period.Ticks).Ticks);
        })
        .Migrate<Save.V10.Player>(player);

    /// <summary>
    /// Replaces the list of unlocked locations by flags. Players who have completed the first battle tutorial do not get the second battle
    /// tutorial.
    /// </summary>
    public static Save.V11.Player V10toV11(Save.V10.Player player, IStuff stuff) => new Migration(10)
        .Fill<Save.V6.Garage, Save.V11.Garage>("LocationAvailable", (old, next) =>
        {
            foreach (DungeonsTable location in old.LocationAvailable.Select(stuff.Get<DungeonsTable>().Find).OfType<DungeonsTable>())
            {
                LocationFlag visibility = location.Hidden ? LocationFlag.Hidden : LocationFlag.Visible;
                next.LocationAvailable[location.Key] = (int)(LocationFlag.Unlock | visibility);
            }
        })
        .Amend<Save.V10.Player, Save.V11.Player>("Tutorial", (_, next) =>
        {
            if (StageOf(next.Tutorial, TutorialEnum.tutorial_combat) > 6) next.Tutorial.TryAdd((int)TutorialEnum.tutorial_2_combat, 7);
        })
        .Migrate<Save.V11.Player>(player);

    /// <summary>Changes decimals to the type that the public profile uses, and separates the data that only map battles have.</summary>
    public static Save.V12.Player V11toV121(Save.V11.Player player) => new Migration(11)
        .Convert<Save.V4.DecimalValue, Common.V1.DecimalValue>(ToCommonDecimal)
        .Fill<Save.V9.FightCreature, Save.V12.FightCreature>("Id", (old, next) => next.Id = old.CreatureId)
        .Amend<Save.V9.BattleProcessor, Save.V12.BattleProcessor>("BattleMap", (old, next) =>
        {
            next.BattleMap = new Save.V12.BattleMap(old.Monster, old.TutorialLocation);
            foreach ((Save.V9.FightCreature monster, Save.V12.FightCreature enemy) in old.Enemies.Zip(next.Enemies))
                enemy.MapEnemyInfo = new Save.V12.MapEnemy(monster.CreatureKey, monster.IsBoss);
        })
        .Amend<Save.V11.Player, Save.V12.Player>("BattleProcessor", (_, next) =>
        {
            // Ends arena battles, because older records do not contain the opponent.
            if (next.BattleProcessor is null or { BattleState: (int)BattleStateEnum.Arena }) next.BattleProcessor = new();
        })
        .Migrate<Save.V12.Player>(player);

    public static Common.V1.DecimalValue ToCommonDecimal(Save.V4.DecimalValue? value) =>
        value is null ? 0m : value.Units + value.Nanos / NanoFactor;
}
