namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>The privacy policy must be answered before a connection is opened.</summary>
public sealed class PrivacyPolicyRequiredException : Exception;

/// <summary>There is no account, and the player has not said yet how he wants one.</summary>
public sealed class RegistrationRequiredException : Exception;

/// <summary>A reconnect was asked for while one runs.</summary>
public sealed class MultiplyReconnectionsException : Exception;
