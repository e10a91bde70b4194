/*
 * Logs a player in through FBUtil.Network and reports the outcome only through the callbacks it is
 * given. LoginToFB first keeps the id in GameVars.facebookID and then asks for the email, so after
 * a new login success is told once the second answer has come.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The way into the social network with no more than a name and an address for letters.</summary>
public static class FacebookLoginUtil
{
    static readonly string[] permissions = ["public_profile", "email"];

    public static void InitializeFacebook(Action? sucess) => FBUtil.Network.Init(() => sucess?.Invoke());

    public static void LoginToFB(Action? sucess, Action? fail)
    {
        // Somebody already logged in skips both steps: neither the id nor the email is read again
        // here.
        if (FBUtil.Network.IsLoggedIn)
        {
            sucess?.Invoke();
            return;
        }
        FBUtil.Network.LogIn(permissions, user =>
        {
            if (user is null)
            {
                Log.Info("User cancelled login");
                fail?.Invoke();
                return;
            }
            GameVars.facebookID = user;
            FBUtil.Network.Query("/me?fields=email", reply =>
            {
                Log.Info(reply);
                if (FBUtil.Read(reply)["email"] is { IsMissing: false } email)
                    AccountUserLoginData.Instance.emailFacebook = email.Text;
                sucess?.Invoke();
            });
        });
    }

    public static void LogOut() => FBUtil.Network.LogOut();
    public static void InviteFriends() => FBUtil.Network.Invite("Come play this great game!", Log.Info);
}
