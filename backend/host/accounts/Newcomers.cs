using Brassfold.Cinderlot.Model.Shared;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>Registers whoever comes under a fit name.</summary>
internal sealed class Newcomers(AccountStore accounts, ForbiddenWords forbidden)
{
    public async Task<RegisterResponse> RegisterAsync(RegisterRequest request)
    {
        if (request.Nickname.Length > PlayerNames.MaxLength)
            return new(RegisterStatus.RegisterNicknameTooLong, default, $"A nickname has at most {PlayerNames.MaxLength} characters");
        if (!PlayerNames.IsAllowed(request.Nickname))
            return new(RegisterStatus.RegisterNicknameDoesntMatchPattern, default, "A nickname is made of letters, digits and _");
        if (forbidden.AreIn(request.Nickname))
            return new(RegisterStatus.RegisterNicknameDoesntMatchPattern, default, "The nickname holds a forbidden word");

        return await accounts.RegisterAsync(request);
    }
}
