using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data;

/// <summary>Describes the device and the game version of a client.</summary>
public struct ClientInfo(string deviceOs, string deviceModel, Version clientVersion, Platform platform)
{
    public string DeviceOs { get; set; } = deviceOs ?? throw new ArgumentNullException(nameof(deviceOs));

    public string DeviceModel { get; set; } = deviceModel ?? throw new ArgumentNullException(nameof(deviceModel));

    public Version ClientVersion { get; set; } = clientVersion ?? throw new ArgumentNullException(nameof(clientVersion));

    public Platform Platform { get; set; } = platform;

    public static ClientInfo FromProto(ProtoClientInfo value)
    {
        ArgumentNullException.ThrowIfNull(value);
        return new(value.DeviceOs, value.DeviceModel, Version.Parse(value.Version), value.Platform);
    }

    public readonly ProtoClientInfo ToProto() => new()
    {
        DeviceOs = DeviceOs,
        DeviceModel = DeviceModel,
        Version = ClientVersion.ToString(),
        Platform = Platform,
    };
}
