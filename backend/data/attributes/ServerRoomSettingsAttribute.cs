namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>The settings of a realtime room's class on the server.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerRoomSettingsAttribute : ClientRoomSettings
{
    /// <summary>The minimum time between two ticks of the room, in milliseconds.</summary>
    public int TickInterval { get; set; } = 100;
}
