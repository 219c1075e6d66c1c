using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The id of a project or a player with the secret that proves it.</summary>
public record struct Credentials(long Id, string? Token)
{
    /// <summary>A message that lacks the record stands for nobody: id 0 without a token.</summary>
    public static Credentials FromProto(ProtoCredentials? value) => value is null ? default : new(value.Id, value.Token);

    public readonly ProtoCredentials ToProto() => new() { Id = Id, Token = Token ?? "" };

    public override readonly string ToString() => $"{nameof(Credentials)}[id={Id}]";
}
