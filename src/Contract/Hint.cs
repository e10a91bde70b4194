namespace Ruckus;

/// <summary>What a player who is online should hear at once.</summary>
public enum Hint
{
    /// <summary>Somebody asks him for something.</summary>
    Request,
    Notice,

    /// <summary>The player has a friend more, or less.</summary>
    Friends,

    /// <summary>The player's name or face is another one.</summary>
    Person,

    /// <summary>The player's clan, or whether he is in one, has changed.</summary>
    Clan,

    /// <summary>Somebody else has taken him out of his clan.</summary>
    Removed,

    /// <summary>The player's account is no more.</summary>
    Deleted,
}
