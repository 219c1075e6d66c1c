using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The project's rules for nicknames.</summary>
public record struct ProjectSettings(bool OnlyUniqueNicknames, string NicknameRegexpPattern)
{
    internal static ProjectSettings FromProto(ProtoProjectSettingsResponse value) =>
        new(value.OnlyUniqueNicknames, value.NicknameRegexpPattern);
}
