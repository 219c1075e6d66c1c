using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Corrects the times in a record that was saved while the system clock was ahead. Countdowns continue with the same remaining time, except
/// for those that end at fixed times, such as the daily limits of advertisements.
/// </summary>
internal static class ClockRollback
{
    /// <summary>
    /// The names of all record fields that contain a point in time, in ticks. A value of 0 is not a real time. All other long fields
    /// are durations or IDs, except for the day number that <see cref="Adjust"/> changes.
    /// </summary>
    public static readonly IReadOnlySet<string> TimeFields = new HashSet<string>
    {
        "LastTime", "LastViewTime", "Timer", "ReturningTime", "CompleteTime", "ActivatingTime", "EndTime", "NextUpdate",
        "NextUpdateDateTime", "NextRefreshDateTime",
    };

    public static void Adjust(SavedPlayer record, DateTime saved, DateTime now)
    {
        if (saved <= now) return;

        ShiftBack(record, (saved - now).Ticks);
        if (record.Avanpost is { } avanpost) avanpost.LastMissionsLimitRefresh -= (saved.Date - now.Date).Days;
    }

    private static void ShiftBack(IMessage message, long ticks)
    {
        foreach (FieldDescriptor field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsMap) continue; // map fields never contain times

            object? value = field.Accessor.GetValue(message);
            switch (value)
            {
                case IMessage part: ShiftBack(part, ticks); break;
                case IEnumerable<IMessage> parts:
                    foreach (IMessage part in parts) ShiftBack(part, ticks);
                    break;
                case long moment when TimeFields.Contains(field.Name): field.Accessor.SetValue(message, Math.Max(0, moment - ticks)); break;
                case ulong moment when TimeFields.Contains(field.Name):
                    field.Accessor.SetValue(message, (ulong)Math.Max(0, (long)moment - ticks));
                    break;
            }
        }
    }
}
