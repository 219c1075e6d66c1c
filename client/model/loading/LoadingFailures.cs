namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>Thrown if the player must accept or decline the privacy policy before the client connects.</summary>
public sealed class PrivacyPolicyRequiredException : Exception;

/// <summary>Thrown if no account exists and the player has not chosen yet how to log in.</summary>
public sealed class RegistrationRequiredException : Exception;

/// <summary>Thrown if a reconnect is requested while the game is already loading or reconnecting.</summary>
public sealed class MultiplyReconnectionsException : Exception;
