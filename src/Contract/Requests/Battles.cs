using System.ComponentModel.DataAnnotations;
using Ruckus.Engine;

namespace Ruckus;

/// <summary>Keeps the team. Levels that stand more than before are paid.</summary>
public sealed class SaveTeam : IBuy<SavedTeam>
{
    public const string Name = "formation/save";
    public string Request => Name;
    public Currency Currency => Currency.Soft;

    /// <summary>The team as a document.</summary>
    [MaxLength(10_000)]
    public required Json heroes { get; init; }
    public required int hack { get; init; }

    /// <summary>1 for an account of a bot, where an operator takes some.</summary>
    public int? bot { get; init; }

    /// <summary>What older programs have paid by their own count. Nobody goes by it.</summary>
    public int? buyCurrencyValue { get; init; }
    public int? buyCurrencyType { get; init; }
    public int? saleCurrencyValue { get; init; }
    public int? saleCurrencyType { get; init; }

    /// <summary>The same for accounts of bots.</summary>
    public int? buyHeroValue { get; init; }
    public int? buyHeroCurencyID { get; init; }
    public int? sellHeroValue { get; init; }
    public int? sellHeroCurencyID { get; init; }
}

/// <summary>Whom the player meets next in the adventure.</summary>
public sealed class NextEnemy : IRead<Json>
{
    public const string Name = "matching";
    public string Request => Name;
    public required int userID { get; init; }
}

public sealed class SavedTeam
{
    /// <summary>Coins that the levels in the team have cost.</summary>
    public int team_paid { get; init; }
}
