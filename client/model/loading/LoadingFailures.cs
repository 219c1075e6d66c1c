namespace Brassfold.Cinderlot.Model.Loading;

/// <summary>Thrown if the player must accept or decline the privacy policy before the client connects.</summary>
public sealed class PrivacyPolicyRequiredException : Exception;

/// <summary>Thrown if the player must first choose how to log in, for example at the first start or after a logout.</summary>
public sealed class RegistrationRequiredException : Exception;

/// <summary>Thrown if a reconnect is requested while the game is already loading or reconnecting.</summary>
public sealed class MultiplyReconnectionsException : Exception;
