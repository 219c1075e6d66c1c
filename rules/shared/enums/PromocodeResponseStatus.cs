namespace Brassfold.Cinderlot.Model;

/// <summary>The answer to an entered promo code.</summary>
public enum PromocodeResponseStatus
{
    Success = 0,
    AlreadyUsed = 1,
    NotExist = 2,
    NotAvailable = 3,
    Limit = 4,
    Expired = 5,
}
