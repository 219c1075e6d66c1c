using Brassfold.Cinderlot.Model.Shared;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Util;

namespace Cinderlot.Host.Accounts;

/// <summary>Registers new players with a valid nickname and limits the number of registrations per IP address.</summary>
internal sealed class PlayerRegistration(AccountStore accounts, ForbiddenWords forbidden, int perHour, TimeProvider time)
{
    private readonly RateLimit<string> addressLimit = new(perHour, TimeSpan.FromHours(1), time);

    public async Task<RegisterResponse> RegisterAsync(RegisterRequest request, string address)
    {
        if (request.Nickname.Length > PlayerNames.MaxLength)
            return new(RegisterStatus.RegisterNicknameTooLong, default, $"A nickname has at most {PlayerNames.MaxLength} characters");
        if (!PlayerNames.IsAllowed(request.Nickname))
            return new(RegisterStatus.RegisterNicknameDoesntMatchPattern, default, "A nickname may contain only letters, digits and _");
        if (forbidden.AreIn(request.Nickname))
            return new(RegisterStatus.RegisterNicknameDoesntMatchPattern, default, "The nickname contains a forbidden word");
        if (perHour == 0) return new(RegisterStatus.RegisterUnknownError, default, "This host accepts no new players");
        if (addressLimit.IsExceededBy(address))
            return new(RegisterStatus.RegisterUnknownError, default, "Too many new players from this address. Try again in an hour");

        RegisterResponse response = await accounts.RegisterAsync(request);

        // Only successful registrations count, because a client may need several attempts to find an available nickname.
        if (response.Credentials != default) addressLimit.TryTake(address);
        return response;
    }
}
