namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>The settings of a class for realtime rooms on the client. There are no such settings yet.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
[AttributeUsage(AttributeTargets.Class)]
public class ClientRoomSettings : Attribute;
