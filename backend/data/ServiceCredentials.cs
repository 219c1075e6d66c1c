using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The credentials of a sign-in, and the type of its service.</summary>
public struct ServiceCredentials(PlayerServiceType serviceType, string? userId, string? token)
{
    public string? ServiceAccountId { get; set; } = userId;

    public string? ServiceToken { get; set; } = token;

    public PlayerServiceType ServiceType { get; set; } = serviceType;

    public static ServiceCredentials FromProto(ProtoServiceCredentials value) => new(value.ServiceType, value.UserId, value.Token);

    public readonly ProtoServiceCredentials ToProto() => new()
    {
        UserId = ServiceAccountId ?? "",
        Token = ServiceToken ?? "",
        ServiceType = ServiceType,
    };

    public override readonly string ToString() => $"{nameof(ServiceCredentials)}[user_id={ServiceAccountId}, type={ServiceType}]";
}
