using System.Text.Json;

namespace OrvoFootball;

/// <summary>
/// What the card of a save slot shows: the user's team in its colors, how the season stands, and the wins and losses. It stands at the
/// head of the file, so that no franchise is loaded for it.
/// </summary>
/// <param name="Logo">None: the built-in one of the team.</param>
public sealed record FranchiseCard(int TeamIndex, string City, string Season, string Standing, Color Color, CustomLogoData? Logo) {
    internal static string Write(FranchiseCard? card) => JsonSerializer.Serialize(card);

    /// <summary>What a card does not say is empty: the franchise behind it may still be whole.</summary>
    internal static FranchiseCard? Read(string? header) {
        try {
            return header is null || JsonSerializer.Deserialize<FranchiseCard>(header) is not { } card ? null : card with {
                City = card.City ?? "",
                Season = card.Season ?? "",
                Standing = card.Standing ?? "",
                Logo = card.Logo is { IsWhole: true } ? card.Logo : null,
            };
        } catch (JsonException) {
            return null;
        }
    }
}
