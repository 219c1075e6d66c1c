namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>The settings of a realtime room's class on the client.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ClientRoomSettings : Attribute;
