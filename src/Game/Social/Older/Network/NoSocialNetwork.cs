using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The game ships with no key of a social network, so nobody is ever logged in to one.</summary>
public sealed class NoSocialNetwork : ISocialNetwork
{
    public bool IsLoggedIn => false;

    public void Init(Action done) => done();
    public void LogIn(string[] permissions, Action<string?> done) => done(null);
    public void Query(string query, Action<string> done) { }
    public void GetPicture(string user, int width, int height, Action<Sprite> done) { }
    public void Share(FeedPost post) => Log.Info("Nothing was shared: there is no social network");
}
