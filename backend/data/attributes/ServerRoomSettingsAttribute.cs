namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>The settings of a class for realtime rooms on the server. Without this attribute, the default values apply.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServerRoomSettingsAttribute : ClientRoomSettings
{
    /// <summary>The minimum time between two ticks of the room, in milliseconds.</summary>
    public int TickInterval { get; set; } = 100;
}
