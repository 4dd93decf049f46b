/*
 * Runs a coroutine to its end on the caller's thread and passes on the exception that it ends
 * with.
 */
#include "tools/crowd/Story.h"

#include <boost/asio/co_spawn.hpp>

void Tell(boost::asio::io_context& context, const std::function<boost::asio::awaitable<void>()>& story) {
    // Empty while the story runs; afterwards it holds a pointer, which is null if all went well.
    std::optional<std::exception_ptr> end;
    boost::asio::co_spawn(context, story(), [&](std::exception_ptr error) { end = error; });
    while (!end) context.run_one();
    if (*end) std::rethrow_exception(*end);
}
