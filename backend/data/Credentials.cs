using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The id of a project or player, and the secret token that proves the identity.</summary>
public record struct Credentials(long Id, string? Token)
{
    /// <summary>Converts the message of the protocol. If it is null, the result has id 0 and no token.</summary>
    public static Credentials FromProto(ProtoCredentials? value) => value is null ? default : new(value.Id, value.Token);

    public readonly ProtoCredentials ToProto() => new() { Id = Id, Token = Token ?? "" };

    public override readonly string ToString() => $"{nameof(Credentials)}[id={Id}]";
}
