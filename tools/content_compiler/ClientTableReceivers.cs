using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Cinderlot.ContentCompiler;

// A server never reads these tables, but nobody can log in when the client cannot.

/// <summary>Checks the settings that the client downloads.</summary>
internal sealed class ClientSettingsReceiver() : FileReceiver<ClientSettingsTable>("ClientSettings.csv");

/// <summary>Checks the exchange rates that the client downloads.</summary>
internal sealed class ConversionRatesReceiver() : FileReceiver<ConversionRatesMap>("ConversionRates.csv");
