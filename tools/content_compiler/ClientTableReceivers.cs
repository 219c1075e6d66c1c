using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Cinderlot.ContentCompiler;

// The server never reads these tables, but if the client cannot read them, no player can log in.

/// <summary>Checks the settings that the client downloads.</summary>
internal sealed class ClientSettingsReceiver() : FileReceiver<ClientSettingsTable>("ClientSettings.csv");

/// <summary>Checks the exchange rates that the client downloads.</summary>
internal sealed class ConversionRatesReceiver() : FileReceiver<ConversionRatesMap>("ConversionRates.csv");
