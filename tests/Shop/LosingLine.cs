/*
 * Passes HTTP requests from a local address on to the services and spoils one answer on the way.
 * The constructor opens the listener and starts Serve, which handles one call after another until
 * Dispose closes the listener; Lost tells whether the spoiling has happened. The services have
 * already answered by then, so they have handled a request whose sender never learns the result.
 */
using System.Net;

namespace Ruckus.Tests;

/// <summary>Hands requests on to the services, and loses the first answer to a purchase, an older form or whatever else it shall, or puts a page of its own in its place.</summary>
sealed class LosingLine : IDisposable
{
    readonly HttpListener listener;
    readonly HttpClient client = new();
    readonly string? page;
    readonly string[] loses;

    public LosingLine(string services, string? page = null, params string[] loses)
    {
        (this.page, this.loses) = (page, loses is [] ? ["purchase", "index2"] : loses);
        listener = LocalListener.Begin(out var address);
        Address = address;
        _ = Serve(services);
    }

    public string Address { get; }
    public int Lost { get; private set; }

    public void Dispose()
    {
        listener.Close();
        client.Dispose();
    }

    async Task Serve(string services)
    {
        while (listener.IsListening)
        {
            // Closing the listener makes this wait fail, which ends the loop.
            var call = await listener.GetContextAsync();
            // RawUrl begins with a slash that is cut off here, so the services' address has to end
            // in one.
            var request = new HttpRequestMessage(new(call.Request.HttpMethod), services + call.Request.RawUrl![1..]);
            if (call.Request.HasEntityBody)
            {
                request.Content = new StreamContent(call.Request.InputStream);
                request.Content.Headers.TryAddWithoutValidation("Content-Type", call.Request.ContentType);
            }
            request.Headers.TryAddWithoutValidation("Authorization", call.Request.Headers["Authorization"]);
            using var answer = await client.SendAsync(request);
            if (Lost == 0 && Array.Exists(loses, call.Request.RawUrl.Contains))
            {
                Lost++;
                if (page is not null)
                {
                    // A page that begins as an error object goes out with 505, any other with 200.
                    call.Response.StatusCode = page.StartsWith("{\"error") ? 505 : 200;
                    call.Response.Close(System.Text.Encoding.UTF8.GetBytes(page), willBlock: true);
                    continue;
                }
                // With 100 bytes announced and one sent, the abort looks like a broken line and
                // not like a short answer.
                call.Response.ContentLength64 = 100; // which never come
                call.Response.OutputStream.WriteByte(32);
                call.Response.Abort();
                continue;
            }
            call.Response.StatusCode = (int)answer.StatusCode;
            await answer.Content.CopyToAsync(call.Response.OutputStream);
            call.Response.Close();
        }
    }
}
