namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Marks the class that implements a realtime room on the server, and contains the room's settings.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerRoomSettingsAttribute : ClientRoomSettings
{
    /// <summary>The minimum time between two ticks of the room, in milliseconds.</summary>
    public int TickInterval { get; set; } = 100;
}
