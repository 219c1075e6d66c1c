namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Marks the class that implements a realtime room on the client.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ClientRoomSettings : Attribute;
