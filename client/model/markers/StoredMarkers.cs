using System.Text.Json;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Model;

/// <summary>Reads and writes the display counts in the preferences.</summary>
internal static class StoredMarkers
{
    public static Dictionary<(NewNotificationEntityEnum Type, string Key), int> Read()
    {
        Dictionary<(NewNotificationEntityEnum, string), int> counts = [];
        try
        {
            if (PlayerPrefsWrapper.GetNewNotifications() is not { Length: > 0 } text) return counts;
            foreach (Msg.NewNotificationEntity entity in Parse(text))
                counts.TryAdd(((NewNotificationEntityEnum)entity.Type, entity.Key), entity.Counter);
        }
        catch (Exception failure) when (failure is JsonException or IOException or ArgumentException)
        {
            // If the counts are lost, only some markers appear again. The game must start anyway.
            Log.Warning($"The stored markers cannot be read: {failure.Message}");
        }

        return counts;
    }

    public static void Write(IEnumerable<(INewNotificationEntity Entity, int Count)> counts) => PlayerPrefsWrapper.SetNewNotifications(
        JsonFormatter.Default.Format(new Msg.NewNotifications(
            counts.Select(entry => new Msg.NewNotificationEntity(entry.Entity.EntityKey, entry.Count, (int)entry.Entity.EntityType)))));

    private static IEnumerable<Msg.NewNotificationEntity> Parse(string text)
    {
        try
        {
            return Msg.NewNotifications.Parser.ParseJson(text).Entities;
        }
        catch (InvalidProtocolBufferException)
        {
            // The old format only contains the keys of the displayed entities, grouped by their type.
            return from kind in JsonSerializer.Deserialize<Dictionary<NewNotificationEntityEnum, string[]?>>(text) ?? []
                   from key in kind.Value ?? []
                   select new Msg.NewNotificationEntity(key, 1, (int)kind.Key);
        }
    }
}
