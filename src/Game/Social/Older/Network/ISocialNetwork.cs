using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the earlier town asks of a social network.</summary>
public interface ISocialNetwork
{
    bool IsLoggedIn { get; }

    void Init(Action done);

    /// <param name="done">Gets the player's id there, or null when nobody has logged in.</param>
    void LogIn(string[] permissions, Action<string?> done);

    /// <param name="done">Gets the answer as it came.</param>
    void Query(string query, Action<string> done);

    /// <param name="done">Isn't called when no picture arrives.</param>
    void GetPicture(string user, int width, int height, Action<Sprite> done);

    void Share(FeedPost post);

    void LogOut() { }

    /// <param name="done">Gets what the network says to it.</param>
    void Invite(string message, Action<string> done) { }
}
