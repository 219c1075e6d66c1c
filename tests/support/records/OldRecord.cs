using System.Collections;
using Brassfold.Cinderlot.Lib.Common.V1;
using Brassfold.Cinderlot.Lib.Data;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Graph = Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>
/// Converts a current record to an older version, as an older game would have saved it. It sets the fields of the old schema by reflection.
/// </summary>
/// <remarks>It uses no code of the migrations, so a migration must do exactly the reverse for the tests to pass.</remarks>
public sealed class OldRecord
{
    private readonly SavedPlayer root;
    private readonly int version;
    private readonly IStuff stuff;

    private OldRecord(SavedPlayer root, int version, IStuff stuff)
    {
        this.root = root;
        this.version = version;
        this.stuff = stuff;
    }

    /// <summary>
    /// Sets each missing message field of a record to an empty message, as for a player who has no data there. Changes neither existing
    /// nested messages nor missing decimal numbers.
    /// </summary>
    public static T Complete<T>(T record) where T : IMessage
    {
        foreach (FieldDescriptor field in record.Descriptor.Fields.InFieldNumberOrder())
        {
            if (field is { FieldType: FieldType.Message, IsRepeated: false, MessageType.Name: not nameof(DecimalValue) }
                && field.Accessor.GetValue(record) is null)
                field.Accessor.SetValue(record, Complete(field.MessageType.Parser.ParseFrom(ByteString.Empty)));
        }

        return record;
    }

    public static IMessage Of(SavedPlayer record, int version, IStuff stuff)
    {
        string space = version == 0 ? "Save" : $"Save.V{version}";
        Type schema = typeof(Save.Player).Assembly.GetType($"Brassfold.Cinderlot.Lib.{space}.Player", throwOnError: true)!;
        return new OldRecord(record, version, stuff).Fill(record, ((IMessage)Activator.CreateInstance(schema)!).Descriptor);
    }

    private IMessage Fill(IMessage source, MessageDescriptor type)
    {
        IMessage record = type.Parser.ParseFrom(ByteString.Empty);
        foreach (FieldDescriptor field in type.Fields.InFieldNumberOrder())
        {
            if (ValueFor(source, field.PropertyName) is not { } value) continue;

            if (field.IsMap)
            {
                foreach (DictionaryEntry entry in (IDictionary)value)
                    ((IDictionary)field.Accessor.GetValue(record)).Add(entry.Key, As(field.MessageType.Fields["value"], entry.Value!));
            }
            else if (field.IsRepeated)
            {
                foreach (object element in (IEnumerable)value)
                    ((IList)field.Accessor.GetValue(record)).Add(As(field, element));
            }
            else
            {
                field.Accessor.SetValue(record, As(field, value));
            }
        }

        return record;
    }

    private object As(FieldDescriptor field, object value) => (value, field.FieldType) switch
    {
        (DecimalValue number, FieldType.Float) => (float)Math.Round((decimal)number, 3), // a float has seven digits
        (DecimalValue number, _) when field.MessageType == Save.V4.DecimalValue.Descriptor =>
            new Save.V4.DecimalValue((long)(decimal)number, (int)((decimal)number % 1 * 1_000_000_000)),
        (DecimalValue number, _) => (DecimalValue)((decimal)number / 1.0000000000000000000000000000m), // removes trailing zeros
        (IMessage part, _) => Fill(part, field.MessageType),
        _ => value,
    };

    // Returns the value for a field of the old version. Fields that had another name, position or meaning have their own case. Fields
    // without a case are copied by name, or stay empty if the current version does not have them.
    private object? ValueFor(IMessage source, string field) => (source, field) switch
    {
        (SavedPlayer, "AvailableMercenaries") => root.Tavern.Recruits,
        (Save.V2.Recruit recruit, "ApperanceKey") => recruit.AppearanceKey,
        (Save.V2.Recruit recruit, "Index") => (int)recruit.Id,

        (Save.V16.Quest quest, "ID") when version < 3 => QuestOf(quest).BackCapabilityID,
        (Save.V16.Quest quest, "Current") when version < 3 => QuestOf(quest)[(ushort)quest.Current].BackCapabilityID,
        (Save.V5.Spawn spawn, "ID") when version < 3 =>
            QuestOf(root.Quests.First(quest => quest.Spawns.Any(own => ReferenceEquals(own, spawn))))[(ushort)spawn.ID].BackCapabilityID,
        (_, "SpawnerID") when version < 3 => (int)IDResolver.GetNodeID((uint)FindValue(source, field)!),

        (Save.V16.Hero hero, "EquipmentItems") when version < 4 =>
            hero.EquipmentItems.Concat(hero.TalismanItems.Select(slot => KeyValuePair.Create(10 + slot.Key, slot.Value))).ToDictionary(),

        (Save.V7.Tavern, "AdsRefreshAvailablitiyTime") => LastView(AdCooldowns.TAVERN_REFRESH_MERCENARIES_AD_ID),
        (SavedPlayer, "EvacuateForAds") => LastView(AdCooldowns.MAP_FORCE_EVACUATION_AD_ID),
        (SavedPlayer, "GetHardForAds") => LastView(AdCooldowns.DOWNTOWN_GET_HARD_CURRENCY_AD_ID),

        (Save.V8.Building building, "Count") => root.Resources.Single(resource => resource.Type == building.Type).Amount,
        (SavedPlayer, "PvpEnergyTimer") => root.PvpEnergyLastUpdate,
        (Save.V10.Manor manor, "NextUpdate") =>
            manor.DeliveryTimer.LastTime + (long)stuff.GlobalVariables.Baracks.BaseTeakTime * TimeSpan.TicksPerSecond,
        (Save.V16.Garage garage, "LocationAvailable") when version < 11 => garage.LocationAvailable.Keys,

        // The migrations of these versions discard running battles.
        (SavedPlayer, "BattleProcessor") when version < 8 => null,
        (Save.V12.BattleProcessor battle, "InBattle") => battle.BattleState != 0,
        (Save.V12.BattleProcessor battle, "Monster" or "TutorialLocation") => FindValue(battle.BattleMap, field),
        (Save.V12.FightCreature fighter, "CreatureId") => fighter.Id,
        (Save.V12.FightCreature fighter, "CreatureKey") => fighter.MapEnemyInfo?.Key,
        (Save.V12.FightCreature fighter, "IsBoss") => fighter.MapEnemyInfo?.IsBoss,
        (Save.V12.FightCreature fighter, "IsMonster") => fighter.MapEnemyInfo is not null,

        (Save.V16.Item, "Affixes") when version < 16 => null,
        (Save.V16.Item { Type: (int)ItemEnum.EquipmentItem } item, "Stats") when version < 16 =>
            ((EquipmentItem)ItemFactory.Create(new Save.V16.Item(item) { Nanite = 0 }, stuff)).Stats.OrderBy(stat => stat.Key)
                .Select(stat => new Save.V12.Stat((int)stat.Key, stat.Value.Value)),

        (Save.V16.Garage garage, "Cars") when version < 20 => garage.Cars.Where((_, index) => index != 1),
        (_, "CarIndex" or "ReservedCarIndex") when version < 20 => Math.Max(0, (int)FindValue(source, field)! - 1),

        _ => FindValue(source, field),
    };

    private static object? FindValue(IMessage? source, string field) =>
        source?.Descriptor.Fields.InFieldNumberOrder().FirstOrDefault(known => known.PropertyName == field)?.Accessor.GetValue(source);

    private Graph.IQuest QuestOf(Save.V16.Quest saved) => stuff.Quests.Single(quest => quest.ID == saved.ID);

    private long LastView(string placement) => (long)root.AdCooldowns.Single(saved => saved.AdvertismentID == placement).LastViewTime;
}
