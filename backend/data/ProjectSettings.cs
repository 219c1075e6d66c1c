using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The rules for the nicknames of players, which the backend sends to clients.</summary>
public record struct ProjectSettings(bool OnlyUniqueNicknames, string NicknameRegexpPattern)
{
    internal static ProjectSettings FromProto(ProtoProjectSettingsResponse value) =>
        new(value.OnlyUniqueNicknames, value.NicknameRegexpPattern);
}
