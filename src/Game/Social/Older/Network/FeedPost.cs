namespace Ruckus.Game;

/// <summary>What a player tells all friends at once.</summary>
public sealed record FeedPost(string Link, string LinkName, string LinkCaption, string Picture);
