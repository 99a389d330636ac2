using System.Text.Json;

namespace OrvoFootball;

/// <summary>
/// The content of a save slot's card: the user's team in its colors, the state of the season, and the wins and losses.
/// It is stored in the file's header, so that the franchise need not be loaded for it.
/// </summary>
/// <param name="Logo">Null for the team's built-in logo.</param>
public sealed record FranchiseCard(int TeamIndex, string City, string Season, string Standing, Color Color,
    CustomLogoData? Logo) {
    internal static string Write(FranchiseCard? card) => JsonSerializer.Serialize(card);

    /// <summary>
    /// Reads a card from a file's header. Missing texts become empty: the franchise behind the card may still be whole.
    /// </summary>
    internal static FranchiseCard? Read(string? header) {
        if (header is null) return null;
        try {
            if (JsonSerializer.Deserialize<FranchiseCard>(header) is not { } card) return null;
            return card with {
                City = card.City ?? "",
                Season = card.Season ?? "",
                Standing = card.Standing ?? "",
                Logo = card.Logo is { IsComplete: true } ? card.Logo : null,
            };
        } catch (JsonException) {
            return null;
        }
    }
}
