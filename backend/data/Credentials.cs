using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The id of a project or player, and the secret token that proves it.</summary>
public record struct Credentials(long Id, string? Token)
{
    /// <summary>If the message is missing, the result has id 0 and no token.</summary>
    public static Credentials FromProto(ProtoCredentials? value) => value is null ? default : new(value.Id, value.Token);

    public readonly ProtoCredentials ToProto() => new() { Id = Id, Token = Token ?? "" };

    public override readonly string ToString() => $"{nameof(Credentials)}[id={Id}]";
}
