using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The social network, and how its answers are read.</summary>
public static class FBUtil
{
    public static ISocialNetwork Network { get; set; } = new NoSocialNetwork();

    /// <summary>The first name; empty when the answer has none.</summary>
    public static string DeserializeJSONProfile(string response) => Read(response)["first_name"].Text;

    public static Json[] DeserializeJSONFriends(string response) => [.. Read(response)["friends"]["data"]];
    public static Json[] DeserializeScores(string response) => [.. Read(response)["data"]];

    public static void GetPictureTexture(string facebookID, Action<Sprite> callback) => Network.GetPicture(facebookID, 128, 128, callback);

    internal static Json Read(string response)
    {
        try
        {
            return Json.Parse(response);
        }
        catch (FormatException)
        {
            return new();
        }
    }
}
