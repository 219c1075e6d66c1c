using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Sets a record right that was saved while the clock ran ahead. Each countdown goes on where it stood.</summary>
internal static class EarlierClock
{
    /// <summary>The moments in a record, as ticks; 0 stands for none. All other long numbers are lengths of time or ids.</summary>
    public static readonly IReadOnlySet<string> Moments = new HashSet<string>
    {
        "LastTime", "LastViewTime", "Timer", "ReturningTime", "CompleteTime", "ActivatingTime", "EndTime", "NextUpdate",
        "NextUpdateDateTime", "NextRefreshDateTime",
    };

    public static void Adjust(SavedPlayer record, DateTime saved, DateTime now)
    {
        if (saved <= now) return;

        PullBack(record, (saved - now).Ticks);
        if (record.Avanpost is { } avanpost) avanpost.LastMissionsLimitRefresh -= (saved.Date - now.Date).Days;
    }

    private static void PullBack(IMessage message, long ticks)
    {
        foreach (FieldDescriptor field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsMap) continue; // these hold levels and balances

            object? value = field.Accessor.GetValue(message);
            switch (value)
            {
                case IMessage part: PullBack(part, ticks); break;
                case IEnumerable<IMessage> parts:
                    foreach (IMessage part in parts) PullBack(part, ticks);
                    break;
                case long moment when Moments.Contains(field.Name): field.Accessor.SetValue(message, Math.Max(0, moment - ticks)); break;
                case ulong moment when Moments.Contains(field.Name):
                    field.Accessor.SetValue(message, (ulong)Math.Max(0, (long)moment - ticks));
                    break;
            }
        }
    }
}
